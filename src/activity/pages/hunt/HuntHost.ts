import type { ActivityRow } from '../../../config/rows';
import { activityPage } from '../../../core/doors';
import { cm, gd } from '../../../core/live';
import { RadioGroup } from '../../../engine/Button';
import { addresses } from '../../../engine/resources';
import { skin, withSkin } from '../../../engine/skin';
import { helpKey, offerHelp } from '../../../ui/help';
import { UIBase } from '../../../ui/UIBase';
import { XunBaoActivityType } from '../../XunBaoData';
import { ALWAYS, showTimeLeft } from '../Countdown';
import { linkOdds } from '../draws/prizes';
import { PAGE } from '../head';
import { ActiveMergeXunBaoAct } from './ActiveMergeXunBaoAct';
import { ActivityDragonBallAct } from './ActivityDragonBallAct';
import { HUNT, HuntPage, huntPage } from './HuntPage';
import { LimitXunBaoPage, LimitXunBaoPage1, LimitXunBaoPage2 } from './limited';
import { ActivityXingYunXunBao } from './lucky';
import { XunBaoLogGX, XunBaoPopNewWarehouseGX } from './storePages';

/** Tabs of hunts by their value. */
const XunBaoSubType = { equipXunBao: 0 } as const;
type Tab = 'hunt' | 'log' | 'warehouse';
const NAMES: Readonly<Record<Tab, string>> = { hunt: '寻宝', log: '记录', warehouse: '仓库' };
const MERGED = 169;

const tab = (at: number) => ({ kind: 'radio', look: 'topTab', value: at, at: [320 + 96 * at, 0], w: 92, h: 38 }) as const;
const HuntHostSkin = skin('HuntHostSkin', {
  ...PAGE,
  parts: {
    txt_name: { at: [4, 0], w: 204, h: 22, style: 'heading', size: 19, valign: 'middle' },
    txt_time: { at: [4, 22], w: 272, h: 20, size: 13, valign: 'middle' },
    btn_js: { ...helpKey, at: [276, 0], visible: false },
    txt_gl: { at: [212, 0], w: 96, h: 38, align: 'right', valign: 'middle', visible: false },
    img_ground: { at: [0, 46], ...HUNT, touch: false },
    r0: tab(0),
    r1: tab(1),
    r2: tab(2),
    grp_subui: { at: [0, 46], ...HUNT },
  },
});

/** A hunt behind three tabs: its draws, what was found, and the warehouse of the finds. */
export class HuntHost extends withSkin(UIBase, HuntHostSkin) {
  activiteId = 0;
  curpage: UIBase | null = null;
  private readonly radioGrp = new RadioGroup();
  protected readonly order: readonly Tab[] = ['hunt', 'warehouse', 'log'];

  protected override myCreated(): void {
    for (const [at, button] of [this.r0, this.r1, this.r2].entries()) {
      button.group = this.radioGrp;
      button.label = NAMES[this.order[at]!];
    }
    this.listen(this.radioGrp, 'change', () => this.onRadioSelected(Number(this.radioGrp.selectedValue)));

    this.hear(gd.xunbao, {
      warehouse: this.showWaiting,
      state: this.showWaiting,
      found: () => this.showDot(true),
    });
  }

  /** Whether something waits in the warehouse. */
  protected showWaiting(): void {
    this.showDot(gd.xunbao.checkXunBaoHint(this.activiteId));
  }

  /** The operator's picture behind a tab. */
  protected groundOf(_tab: Tab): string | undefined {
    return undefined;
  }

  /** The page with the draws; none for kinds of hunts that the window doesn't serve. */
  protected huntPage(_row: ActivityRow): UIBase | null {
    return null;
  }

  protected get actMsg(): ActivityRow | undefined {
    return cm.activitys[this.activiteId];
  }

  override refr(): void {
    this.activiteId = activityPage.toldTo(this)[0]?.id ?? MERGED;
    const { actMsg } = this;
    if (!actMsg) return;
    this.txt_name.text = actMsg.name ?? '';
    this.radioGrp.selectedValue = XunBaoSubType.equipXunBao;
    this.onRadioSelected(XunBaoSubType.equipXunBao);
    this.see(actMsg);
    this.showDot(gd.xunbao.checkXunBaoHint(this.activiteId));
  }

  /** The first look of the day takes the dot of the activity away. */
  protected see(row: ActivityRow): void {
    gd.activity.see(row.id);
  }

  protected onRadioSelected(value: number): void {
    this.leave();
    const shown = this.order[value];
    const { actMsg } = this;
    const make = {
      hunt: () => actMsg && this.huntPage(actMsg),
      log: () => new XunBaoLogGX(),
      warehouse: () => new XunBaoPopNewWarehouseGX(),
    };
    this.curpage = (shown && make[shown]()) || null;
    if (!this.curpage) return;
    this.grp_subui.addChild(this.curpage);
    this.curpage.show(huntPage.tell(this.activiteId));
    const ground = shown && this.groundOf(shown);
    const file = ground ? addresses.of(`resource/jpg/${ground}.png`) : null;
    this.img_ground.source = file;
    if (this.curpage instanceof HuntPage) this.curpage.img_bg.visible = !file;
  }

  private leave(): void {
    this.curpage?.hide();
    this.curpage?.preDis();
    this.curpage = null;
  }

  protected showDot(waits: boolean): void {
    this.updateHint([this.r0, this.r1, this.r2][this.order.indexOf('warehouse')]!, waits);
  }

  protected override closed(): void {
    this.leave();
  }
}

/** Hunts for a limited time, with three kinds of boards. */
const limited = (Page: new () => UIBase) =>
  class extends HuntHost {
    protected override huntPage(): UIBase {
      return new Page();
    }
  };
/** A hunt that lasts a limited time. */
export class ActiveLimitTreasurePop extends limited(LimitXunBaoPage) {}
/** The same with three great prizes. */
export class ActiveLimitTreasurePop1 extends limited(LimitXunBaoPage1) {}
/** The same with twelve prizes around the moon. */
export class ActiveLimitTreasurePop2 extends limited(LimitXunBaoPage2) {
  protected override groundOf(tab: Tab): string {
    return tab === 'hunt' ? 'bg_qindian' : 'bg_hfxb';
  }
}

/** The hunt of merged zones. */
export class MergeXunbaoPop extends HuntHost {
  protected override myCreated(): void {
    super.myCreated();
    linkOdds(this, this.txt_gl, () => this.activiteId);
  }

  protected override onRadioSelected(value: number): void {
    super.onRadioSelected(value);
    this.txt_gl.visible = this.order[value] === 'hunt';
  }

  protected override huntPage({ activityType }: ActivityRow): UIBase | null {
    return activityType === XunBaoActivityType.GX_XB ? new ActiveMergeXunBaoAct() : null;
  }
}

const Help = { balls: 2189, lucky: 9601 } as const;

/** The hunts for balls and for luck, with their time and rules. */
export class ActivityDragonBallXunbaoPop extends HuntHost {
  protected override readonly order = ['hunt', 'log', 'warehouse'] as const;

  protected override myCreated(): void {
    super.myCreated();
    offerHelp(this, this.btn_js, () => (this.isLucky ? Help.lucky : Help.balls));

    this.hear(gd.xunbao, { hints: this.showWaiting });
    this.hear(gd.angler, { hints: this.showWaiting });
  }
  protected override showWaiting(): void {
    super.showWaiting();
    this.updateHint(this.r0, gd.angler.checkXunBaoCostHint1(this.activiteId));
  }

  protected override groundOf(tab: Tab): string {
    if (tab !== 'hunt') return 'gxxbBgStore';
    return this.isLucky ? 'XY_XB_BG' : String(this.actMsg?.picture) === '2' ? 'pantao_xbbg' : 'gxxbBg';
  }

  /** Each opening looks at the dots of the tabs anew. */
  protected override see(row: ActivityRow): void {
    super.see(row);
    gd.angler.redraw();
  }

  private get isLucky(): boolean {
    return this.actMsg?.activityType === XunBaoActivityType.XY_XB;
  }

  protected override huntPage({ activityType }: ActivityRow): UIBase | null {
    if (this.isLucky) return new ActivityXingYunXunBao();
    return activityType === XunBaoActivityType.GX_XB ? new ActivityDragonBallAct() : null;
  }

  override refr(): void {
    super.refr();
    const { actMsg } = this;
    if (actMsg) showTimeLeft(this, actMsg, ALWAYS);
  }
}
