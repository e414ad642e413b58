import { palaces } from '../../config/sharedSettings';
import { splitNum } from '../../config/split';
import { runningActivities, worldGarden } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { clock } from '../../engine/clock';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { XuanshangModel } from '../../net/modules/XuanshangModel';
import { HudPage, inColor, page, title } from '../../ui/HudPage';
import { DateUtil } from '../../util/DateUtil';
import { Logic } from '../../util/Logic';
import { shownName } from '../../util/logic/names';

/** The kinds of what the valleys hold, of the own and of the one between servers, the strongest first. */
const VALLEYS = [
  [403, 402, 401],
  [409, 408, 407],
] as const;
const KINDS: Readonly<Record<number, readonly [name: string, icon: string]>> = {
  1: ['圣物', 'icon_yssw'],
  2: ['首领', 'icon_yssl'],
  3: ['魔神', 'icon_ysms'],
};
/** The same by their place in the zone's list. */
const PLACES = [
  ['魔神', 'icon_ysms'],
  ['首领', 'icon_yssl'],
  ['高级圣物', 'icon_ysts'],
  ['低级圣物', 'icon_yssw'],
] as const;

interface ValleyRow {
  readonly name: string;
  readonly icon: string | null;
  readonly text: string;
}

class H5YsValleyRender extends withSkin(
  ItemRenderer<ValleyRow>,
  skin('H5YsValleyRenderSkin', { w: 188, h: 26, parts: { img_icon: { w: 24, h: 24 }, txt_text: { size: 14, at: [30, 3] } } }),
) {
  protected override dataChanged(): void {
    this.img_icon.source = this.data?.icon ?? null;
    this.txt_text.html = this.data?.text;
  }
}

const list = { kind: 'list', cell: H5YsValleyRender, layout: vertical({ gap: 2 }) } as const;
const H5YsValleyCtrlSkin = skin('H5YsValleyCtrlSkin', {
  ...page,
  parts: {
    grp_counts: {},
    list_counts: { ...list, in: 'grp_counts' },
    grp_numbers: {},
    list_numbers: { ...list, in: 'grp_numbers' },
  },
  rows: `grp_counts
         grp_numbers`,
});

const isOpen = (type: number): boolean => !!cm.bossTiaoZhan[type] && Logic.checkCondition(cm.bossTiaoZhan[type].openCondition);

/** What is left in the valley, and how often it still pays. */
export class H5YsValleyCtrl extends withSkin(HudPage, H5YsValleyCtrlSkin) {
  private get types(): readonly number[] {
    const panel = runningActivities.window as { isKua?: boolean } | undefined;
    return VALLEYS[panel?.isKua ? 1 : 0];
  }

  protected override myCreated(): void {
    super.myCreated();
    this.touchEnabled = this.touchArea = true;
    this.addAutoEventListener(() => worldGarden.toggle(), this);

    this.hear(gd.boss, { drops: this.showCountList });
    this.hear(gd.xuanShang, { fourthKind: this.showNumList });
  }
  override refr(): void {
    XuanshangModel.ins().send3(this.types[2]!);
    this.showCountList();
    this.showNumList();
  }

  private showCountList(): void {
    this.list_counts.data = this.types.filter(isOpen).map((type): ValleyRow => {
      const [name, icon] = KINDS[((type - 401) % 6) + 1] ?? ['', null];
      return { name, icon, text: `${name}奖励次数  :${gd.boss.getYsValleyCount(type) ?? 0}` };
    });
  }
  private showNumList(): void {
    const records = gd.xuanShang.typeNumData[this.types[2]!];
    if (!records) return;
    const strongest = this.types[0]!;
    const hidesFirst = !!cm.bossTiaoZhan[strongest] && !isOpen(strongest);
    this.list_numbers.data = records.flatMap(({ count }, at): ValleyRow[] => {
      if (at === 0 && hidesFirst) return [];
      const [name = '', icon = null] = PLACES[at] ?? [];
      const caption = name + (name.length > 2 ? '数量  :' : '剩余数量  :');
      return [{ name, icon, text: inColor(caption + count, at < 3 ? 57 : 46) }];
    });
  }
}

class H5BxwdRender extends withSkin(ItemRenderer<number>, skin('H5BxwdRenderSkin', { w: 188, h: 24, parts: { txt_text: { size: 14 } } })) {
  protected override dataChanged(): void {
    const boss = this.data ?? 0;
    const left = cm.monster[boss] ? gd.boss.getBossMaxCountById(boss) - (gd.boss.getBossDropCount(boss) ?? 0) : 0;
    this.txt_text.text = `剩余奖励次数  :${left}`;
  }
}

const H5BxwdCtrlSkin = skin('H5BxwdCtrlSkin', {
  ...page,
  parts: { txt_name: title, grp_list: {}, list_boss: { in: 'grp_list', cell: H5BxwdRender } },
  rows: `txt_name
         grp_list`,
});

/** How often the boss of a treasure palace still pays. */
export class H5BxwdCtrl extends withSkin(HudPage, H5BxwdCtrlSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.boss, { drops: this.showList });
  }

  override refr(): void {
    this.txt_name.text = gd.map.config?.name;
    this.showList();
  }
  private showList(): void {
    const [, bosses = []] = palaces().find(([map]) => map?.[0] === gd.map.curMapId) ?? [];
    this.list_boss.data = bosses.slice(0, 1);
  }
}

const Style = { waits: 82, lives: 83 } as const;

/** A boss of the palace between servers, and when it comes back. */
class KuafuBxgdBossRender extends withSkin(
  ItemRenderer<{ data: number }>,
  skin('KuafuBxgdBossRenderSkin', {
    w: 188,
    h: 30,
    parts: {
      img_select: { source: 'ui:select', w: 188, h: 30, visible: false, touch: false },
      txt_name: { size: 14, at: [6, 5], w: 108 },
      txt_num: { size: 14, visible: false },
      txt_time: { size: 14, align: 'right', at: [112, 5], w: 70 },
    },
  }),
) {
  private timer = 0;

  doSelect(selected: boolean): void {
    this.selected = selected;
  }
  protected override selectedChanged(): void {
    this.img_select.visible = this.selected;
  }

  protected override dataChanged(): void {
    clock.cancel(this.timer);
    const row = cm.monster[this.data?.data ?? 0];
    this.txt_name.text = shownName(row);
    const end = gd.xuanShang.mapMonster1Time[this.data?.data ?? 0]?.reliveTime ?? 0;
    const tick = (): void => {
      const left = DateUtil.leftServerTime(end);
      this.txt_time.html = left > 0 ? inColor(DateUtil.getTimeStrHMS(left), Style.waits) : inColor('已复活', Style.lives);
      if (left <= 0) clock.cancel(this.timer);
    };
    if (DateUtil.leftServerTime(end) > 0) this.timer = this.every(1000, tick);
    tick();
  }
}

const H5KuafuBxgdCtrlSkin = skin('H5KuafuBxgdCtrlSkin', {
  ...page,
  parts: {
    txt_name: title,
    grp_list: {},
    list_boss: { in: 'grp_list', cell: KuafuBxgdBossRender, layout: vertical({ gap: 2 }) },
  },
  rows: `txt_name
         grp_list`,
});

/** The bosses of the present floor of the palace; a tap on one leads there. */
export class H5KuafuBxgdCtrl extends withSkin(HudPage, H5KuafuBxgdCtrlSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.listen(this.list_boss, 'itemTap', ({ item }) => this.go(item.data));
    this.hear(gd.xuanShang, { returns: () => this.list_boss.redraw() });
  }
  override refr(): void {
    this.txt_name.text = gd.map.config?.name;
    this.list_boss.data = splitNum(cm.mapPlay[gd.map.curMapId]?.monsterId).map(data => ({ data }));
    XuanshangModel.ins().send17([gd.map.curMapId]);
  }
  private go(monsterId: number): void {
    const place = cm.minimap[gd.map.curMapId]?.find(({ mid }) => mid === monsterId);
    if (place) gd.map.gotoStagePoint(place.x, place.y, gd.map.curMapId, { monster: monsterId });
  }
}
