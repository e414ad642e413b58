import { cm, mStage } from '../../core/live';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { PopUpBase } from '../../ui/PopUpBase';
import { plain } from '../../ui/words';
import { divineSkillTip } from '../doors';
import { LilianSBItem, type WeaponRecord } from './cells';
import { suitIcon } from './pieces';
import { SuitKind, suitGains, suitWeapons } from './suit';

const WIDTH = 360;
const EDGE = 16;
/** The gains of so few weapons stand beside them. */
const FEW = 2;
const WEAPONS = { y: 142, pitch: 83 } as const;
/** Where the gains begin: below the list of weapons, below the words that there are none, or in its place. */
const GAINS = { list: 232, none: 170, plain: 104 } as const;

const SuitTipSkin = skin('ShenBingSkillTipsSkin', {
  frame: 'tip',
  w: WIDTH,
  parts: {
    bit_icon: { at: [16, 16], w: 56, h: 56 },
    txt_name: { at: [84, 16], w: 260, size: 18, font: 'title', color: '#FCD132' },
    txt_desc: { at: [84, 44], w: 260, pitch: 20, wrap: true },
    grp_list: { at: [16, 112], w: 328, h: 112 },
    txt_weapons: { in: 'grp_list', style: 'heading', text: '出战神兽' },
    list_weapons: { in: 'grp_list', at: [0, 30], w: 328, h: 78, scroll: 'sideways', cell: LilianSBItem, layout: horizontal({ gap: 6 }) },
    lab_none: { in: 'grp_list', at: [0, 32], style: 'dim', text: '尚无神兽出战' },
    lab_how: { at: [EDGE, 0], style: 'dim', text: '出战后套装生效' },
    txt_attr: { at: [EDGE, 0], w: 328, pitch: 22, wrap: true },
  },
});

/** Tells what a suit skill does, for which weapons, and what it adds now. The next touch closes it. */
export class ShenBingSkillTips extends withSkin(PopUpBase, SuitTipSkin) {
  override refr(): void {
    const { skillid, sbId } = divineSkillTip.neededBy(this);
    const row = cm.sbtaozhang[skillid];
    const weapons = suitWeapons(skillid, sbId);
    this.bit_icon.source = suitIcon(skillid);
    this.txt_name.text = row?.name;
    this.txt_desc.html = plain(row?.desc ?? '');
    this.list_weapons.data = weapons.map((id): WeaponRecord => ({ config: cm.shenbing[id]!, showHinter: false, zhanBol: true }));
    const hasList = row?.type !== SuitKind.plain;
    this.grp_list.visible = hasList;
    this.lab_how.y = this.txt_attr.y = GAINS[!hasList ? 'plain' : weapons.length > 0 ? 'list' : 'none'];
    this.lab_none.visible = this.lab_how.visible = weapons.length === 0;
    this.txt_attr.visible = weapons.length > 0;
    this.txt_attr.html = suitGains(skillid, weapons);
    const isBeside = hasList && weapons.length > 0 && weapons.length <= FEW;
    if (isBeside) {
      this.txt_attr.setPosition(EDGE + weapons.length * WEAPONS.pitch + 10, WEAPONS.y);
      this.txt_attr.width = WIDTH - EDGE - this.txt_attr.x;
    }
    const end = this.txt_attr.y + Math.max(this.lab_how.height, this.txt_attr.height) + EDGE;
    this.height = isBeside ? Math.max(GAINS.list, end) : end;
    this.takePlace();
    this.listen(mStage, 'tap', () => this.closeUI());
  }
}
