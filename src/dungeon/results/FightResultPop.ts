import { wayHome } from '../../config/sharedSettings';
import { fightResult } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { PlayModel } from '../../net/modules/PlayModel';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import { ResultPop, resultButton, resultParts, resultText, resultTitle } from './ResultPop';
import { itemsOf, powerOf, type RewardRecord } from './rewards';

/** Up to so many cells stand in the middle. */
const FEW = 6;
/** Kinds of maps that the player leaves when the window closes, each in its own way. */
const LEAVES = { toldByOpener: 97, instance: 80, playType: 39, home: 102 } as const;
const ALLIANCES = 101;
const HIDES_OWNER = 1;
const TITLE = 'word_cyjl';
const TITLES: Readonly<Record<number, string>> = { 1: 'word_gsjl' };

const FightResultPopSkin = skin('FightResultPopSkin', {
  w: 1000,
  h: 600,
  parts: {
    ...resultParts,
    img_gs: { source: TITLE, ...resultTitle },
    grp_rwd: { at: [172, 340], w: 656, h: 128 },
    itemList: { kind: 'list', in: 'grp_rwd', w: 656, h: 128, scroll: 'down', cell: BagEquipRender, layout: tile({ columns: 10, gap: 6 }) },
    grp_rwd1: { at: [172, 362], w: 656, h: 60 },
    itemList1: { kind: 'list', in: 'grp_rwd1', cell: BagEquipRender, layout: tile({ columns: FEW, gap: 24 }), horizontalCenter: 0 },
    grp_owner: { at: [0, 468], w: 1000, h: 24, rows: '~ txt_ownerName txt_owner img_unionImg txt_unionOwner ~' },
    txt_ownerName: { style: 'dim', text: '归属' },
    txt_owner: { size: 15, color: '#7FDCC0' },
    img_unionImg: { w: 44, h: 20 },
    txt_unionOwner: { size: 15, color: '#7FDCC0' },
    txt_none: { ...resultText(384), text: '这一次没有收获', visible: false },
    btn_go: resultButton('确定', 'middle'),
  },
});

/** What a map, an instance or a boss has paid, and the way out. */
export class FightResultPop extends withSkin(ResultPop, FightResultPopSkin) {
  /** Closing leaves the instance, whatever map the player is on by then. */
  private get leaves(): boolean {
    return fightResult.toldTo(this)[1] === LEAVES.toldByOpener;
  }

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.closeUI(), this.btn_go);
  }

  override refr(): void {
    super.refr();
    const [record = {}, , success = 1] = fightResult.toldTo(this);
    this.btn_go.label = this.leaves ? '退出' : '确定';
    this.showVerdict(success !== 0);
    this.showItems(record);
    this.img_gs.source = TITLES[record.dropType ?? -1] ?? TITLE;
    this.showOwner(record);
    if (record.effect === 1) CommonUtils.showonceEffect('hundiandabao', this, 440, -40, null, 1.5);
  }

  private showItems(record: RewardRecord): void {
    const cells = CommonUtils.getItemList(itemsOf(record)).sort((a, b) => powerOf(b) - powerOf(a));
    const isMany = cells.length > FEW;
    this.grp_rwd.visible = isMany;
    this.grp_rwd1.visible = !isMany;
    this.txt_none.visible = !cells.length;
    (isMany ? this.itemList : this.itemList1).data = cells;
  }

  private showOwner({ bossOwnerName, bossOwnerUnionName, isShowOwner }: RewardRecord): void {
    this.grp_owner.visible = !!bossOwnerName && isShowOwner !== HIDES_OWNER;
    this.txt_owner.text = bossOwnerName;
    this.txt_unionOwner.text = `行会：${bossOwnerUnionName || '无'}`;
    this.img_unionImg.source = gd.map.config?.mapType === ALLIANCES ? 'com_gszm' : null;
  }

  /** Whoever closes the window leaves a place that is over. */
  override closeUI(): void {
    const { cls, mapType } = cm.map[gd.map.curMapId] ?? {};
    if (this.leaves || cls === LEAVES.instance) DuplicateModel.ins().send3();
    else if (mapType === LEAVES.playType) PlayModel.ins().send24();
    else if (cls === LEAVES.home) Logic.deliverToFindNpc(wayHome());
    super.closeUI();
  }
}

/** What a trial has paid: it comes with a message of its own. */
export class FightResultShiLianPop extends FightResultPop {}
