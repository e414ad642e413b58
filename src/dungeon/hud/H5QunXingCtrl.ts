import type { Cell } from '../../config/cm';
import { splitNum, splitText } from '../../config/split';
import { Capability } from '../../core/Capability';
import { cm, gd, mStage, tips } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import type { Touch } from '../../engine/events';
import { Image } from '../../engine/Image';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { stopTweens, tween } from '../../engine/tween';
import { firstMonster } from '../../ui/figures/BossFight';
import { headOf } from '../../ui/figures/BossFigure';
import { gameHeight } from '../../ui/gameHeight';
import { HudPage, line, page, small, title } from '../../ui/HudPage';
import { baseLayer } from '../../ui/MainLayer';
import { Html } from '../../util/Html';
import { wonBuff } from '../doors';

declare module '../../config/rows' {
  interface DuplicateRow {
    /** The name that its page shows. */
    showText?: string;
  }
}

interface TrialBoss {
  readonly entry: Cell;
  readonly percent: number;
}
const SLOTS = [1, 2] as const;
const FLIGHT = 1500;
const BUFF_ICON = 9;
const TIP = 0x00ffff;

/** A boss of the trial; a touch leads there. */
class H5QunXingbossRender extends withSkin(
  ItemRenderer<TrialBoss>,
  skin('H5QunXingbossRenderSkin', {
    w: 188,
    h: 38,
    parts: {
      img_head: { w: 34, h: 34, at: [0, 2] },
      txt_name: { size: 14, at: [40, 0], w: 148 },
      bar_hp: { w: 100, h: 12, at: [40, 22], fill: 'CF4330' },
    },
  }),
) {
  protected override createChildren(): void {
    this.on('tap', () => this.go(), this);
  }

  private get place(): number[] {
    return splitNum(this.data?.entry);
  }
  private go(): void {
    const [mid = 0, x, y] = this.place;
    if (!x || !y) return;
    gd.map.gotoStagePoint(x, y, gd.map.curMapId, { monster: mid });
  }

  protected override dataChanged(): void {
    const [mid = 0] = this.place;
    const row = cm.monster[mid];
    const percent = gd.boss.qxBossDieInfo?.includes(mid) ? 0 : (this.data?.percent ?? 0);
    this.txt_name.text = row?.name;
    this.img_head.source = headOf(row);
    this.bar_hp.value = percent / 100;
    this.bar_hp.text = `${percent}%`;
  }
}

const slot = { kind: 'image', source: 'ui:cell.0', w: 40, h: 40 } as const;
const H5QunXingCtrlSkin = skin('H5QunXingCtrlSkin', {
  ...page,
  parts: {
    txt_title: { ...title, w: 104 },
    txt_time: { ...line, w: 76 },
    grp_bosses: {},
    list_boss: { in: 'grp_bosses', cell: H5QunXingbossRender, layout: vertical({ gap: 4 }) },
    img_buff1: slot,
    img_buff2: slot,
    txt_buff1: { ...line, w: 90 },
    txt_buff2: { ...line, w: 90 },
    btn_return: { ...small, text: '离开' },
  },
  rows: `txt_title txt_time
         grp_bosses
         img_buff1 txt_buff1
         img_buff2 txt_buff2
         ~ btn_return`,
});

/** A floor of the star trial: its bosses, the time, and the buffs that were won. */
export class H5QunXingCtrl extends withSkin(HudPage, H5QunXingCtrlSkin) {
  /** Life of the bosses as it was last seen, in percent. */
  private readonly percents: Record<number, number> = {};
  /** The pictures of buffs on their way to their slots. */
  private readonly flying = new Set<Image>();

  protected override myCreated(): void {
    super.myCreated();
    gd.player.foldButtons(false);
    this.addAutoEventListener(() => this.askToLeave(), this.btn_return);
    this.eachSecond(() => this.showLife());
    for (const at of SLOTS) {
      this.addAutoEventListener(touch => this.explainBuff(at, touch), this[`img_buff${at}`]);
      this.showBuff(at);
    }

    this.hear(gd.boss, { trialBosses: this.showList });
    this.hear(gd.arpgInst, { target: this.showLife, trialBuffs: (data: unknown) => this.winBuff(Number(data)) });
  }

  override refr(): void {
    this.showList();
    this.countTo(this.instanceEnd, left => {
      this.txt_time.text = left;
    });
  }

  private showList(): void {
    const { instance } = this;
    this.txt_title.text = instance ? `${instance.showText || ''}倒计时:` : '';
    this.list_boss.data = splitText(instance?.param || '', '|')
      .filter(Boolean)
      .map((entry): TrialBoss => ({ entry, percent: this.percents[splitNum(entry)[0] ?? 0] || 100 }));
  }
  private showLife(): void {
    const monster = firstMonster()?.monsterObject;
    if (!monster) return;
    this.percents[monster.monsterid] = Math.min(100, Math.ceil((monster.truehp / monster.maxHp) * 100));
    this.showList();
  }

  private get won(): number[] {
    return [...gd.arpgInst.trialBuffs.values()];
  }
  private showBuff(at: (typeof SLOTS)[number]): void {
    const row = cm.buff[this.won[at - 1] ?? 0];
    this[`img_buff${at}`].visible = this[`txt_buff${at}`].visible = !!row;
    if (!row) return;
    this[`img_buff${at}`].source = ResUrl.url(String(row.icon), BUFF_ICON);
    this[`txt_buff${at}`].text = row.name;
  }

  /** A buff flies from the middle of the screen to its slot; there is room for two. */
  private winBuff(buffId: number): void {
    const at = SLOTS.find(one => one === this.won.length);
    const row = cm.buff[buffId];
    if (!at || !row) return;
    wonBuff.open(buffId);
    const flying = new Image(ResUrl.url(String(row.icon), BUFF_ICON), 60, 60);
    this.flying.add(baseLayer.get('tipLayer').addChild(flying));
    flying.setPosition(mStage.stageWidth / 2 - 30, gameHeight() / 2 - 46);
    tween<Image>(flying)
      .to({ x: 286 + 80 * (at - 1), y: 60 }, FLIGHT)
      .call(() => {
        this.land(flying);
        this.showBuff(at);
        wonBuff.close();
      });
  }
  private land(picture: Image): void {
    this.flying.delete(picture);
    stopTweens(picture);
    picture.dispose();
  }

  private explainBuff(at: number, touch: Touch): void {
    const text = cm.buff[this.won[at - 1] ?? 0]?.txt;
    if (!text) return;
    tips.showTips(8, Html.str(text, TIP), 27, touch.stageX, touch.stageY);
    if (Capability.mobileUI) touch.stop();
  }

  override dispose(): void {
    for (const picture of this.flying) this.land(picture);
    gd.player.foldButtons(true);
    super.dispose();
  }
}
