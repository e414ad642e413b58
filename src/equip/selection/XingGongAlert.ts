import { rowsOf } from '../../config/cm';
import type { BossTiaoZhanRow } from '../../config/rows';
import { splitNum, splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import type { CheckBox } from '../../engine/Button';
import type { Label } from '../../engine/Label';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { PlayModel } from '../../net/modules/PlayModel';
import { XuanshangModel } from '../../net/modules/XuanshangModel';
import { PopUpBase } from '../../ui/PopUpBase';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import { getCol } from '../../util/logic/colours';
import { KindCell } from '../forge/KindCell';

/** A boss, and its stronger form at the same place. */
interface Pair {
  mid0: number;
  mid1: number;
  /** The zone has told when they are back. */
  isTold: boolean;
}

const BossSkin = skin('DragonShenXuanBossAlertRenderSkin', {
  frame: 'row',
  w: 520,
  h: 60,
  parts: {
    txt_name: { at: [16, 20], w: 120, style: 'strong' },
    txt_time0: { at: [146, 21], w: 90 },
    check_0: { at: [238, 18], text: '关注' },
    txt_time1: { at: [332, 21], w: 90 },
    check_1: { at: [424, 18], text: '关注' },
  },
});

/** When a pair of bosses is there again, and whether the player is told. */
class XgBossInfoRender extends withSkin(ItemRenderer<Pair>, BossSkin) {
  protected override createChildren(): void {
    this.check_0.on('change', () => this.follow(this.check_0, this.data?.mid0 ?? 0));
    this.check_1.on('change', () => this.follow(this.check_1, this.data?.mid1 ?? 0));
  }
  protected override dataChanged(): void {
    const { mid0 = 0, mid1 = 0 } = this.data ?? {};
    this.txt_name.text = cm.getMonsterConfig(mid0)?.name;
    this.showBoss(mid0, this.txt_time0, this.check_0);
    this.showBoss(mid1, this.txt_time1, this.check_1);
  }
  private showBoss(monster: number, time: Label, check: CheckBox): void {
    time.visible = check.visible = monster > 0;
    const left = Math.ceil((gd.xuanShang.mapMonster1Time[monster]?.reliveTime ?? 0) - DateUtil.serverNow() / 1000);
    time.color = getCol(!this.data?.isTold ? 46 : left > 0 ? 49 : 50);
    time.text = !this.data?.isTold ? '查询中…' : left > 0 ? DateUtil.getTimeStrHMS(left) : '已刷新';
    check.selected = gd.setting.allChuangShiRemind[monster]?.state === 1;
  }
  private follow(check: CheckBox, monster: number): void {
    PlayModel.ins().send32(monster, check.selected ? 1 : 0);
  }
}

const AlertSkin = skin('DragonShenXuanBossAlertSkin', {
  frame: 'dialog',
  title: '星宫首领',
  w: 560,
  h: 470,
  parts: {
    list_types: { at: [20, 62], w: 520, h: 40, scroll: 'sideways', cell: KindCell, layout: horizontal({ gap: 6 }) },
    scro_bosses: { at: [20, 108], w: 520, h: 288 },
    list_bosses: { in: 'scro_bosses', cell: XgBossInfoRender, layout: vertical({ gap: 6 }) },
    btn_go: { at: [420, 408], look: 'main', text: '前 往', w: 120 },
  },
});

const STAR_PALACE = 8;

/** The bosses of the star palace: when they are back, and the way there. */
export class XingGongAlert extends withSkin(PopUpBase, AlertSkin) {
  private rows: BossTiaoZhanRow[] = [];
  /** The kinds of which the zone has told when they are back. */
  private readonly answered = new Set<number>();

  protected override myCreated(): void {
    this.listen(this.list_types, 'change', () => this.openType());
    this.addAutoEventListener(this.go, this.btn_go);

    this.hear(gd.xuanShang, {
      returns: () => {
        if (this.row) this.answered.add(this.row.type);
        this.showBosses();
      },
    });
    this.hear(gd.player, { reminders: () => this.list_bosses.redraw() });
  }
  override refr(): void {
    this.rows = rowsOf(cm.bossTiaoZhan).filter(({ type1, openCondition }) => type1 === STAR_PALACE && Logic.checkCondition(openCondition));
    this.list_types.data = this.rows.map(({ typeName = '' }, type) => ({ name: typeName, type }));
    this.list_types.selectedIndex = 0;
    this.openType();
  }

  private get row(): BossTiaoZhanRow | undefined {
    return this.rows[this.list_types.selectedIndex];
  }
  /** The zone tells of one kind at a time. */
  private openType(): void {
    this.showBosses();
    if (this.row) XuanshangModel.ins().send3(this.row.type);
  }
  private showBosses(): void {
    const isTold = this.answered.has(this.row?.type ?? 0);
    const [first, second] = splitText(this.row?.showid, '|').map(list => splitNum(list));
    this.list_bosses.data = (first ?? []).map((mid0, i): Pair => ({ mid0, mid1: second?.[i] ?? 0, isTold }));
    this.scro_bosses.scrollV = 0;
  }
  private go(): void {
    const [place = 0] = splitNum(this.row?.deliver);
    Logic.deliverToFindNpc(place, true);
    if (Logic.checkCondition(cm.deliver[place]?.condition)) this.closeUI();
  }
}
