import { bossesOfMap } from '../../../../config/sharedSettings';
import { splitNum } from '../../../../config/split';
import { activities, lordNotice, lordRecords } from '../../../../core/doors';
import { cm, gd } from '../../../../core/live';
import { ResUrl } from '../../../../core/ResUrl';
import { ItemRenderer } from '../../../../engine/List';
import { vertical } from '../../../../engine/layouts';
import { type Part, skin, withSkin } from '../../../../engine/skin';
import { WorldGardenModel } from '../../../../net/modules/WorldGardenModel';
import { headOf } from '../../../../ui/figures/BossFigure';
import { BagEquipRender } from '../../../../ui/item/BagEquipRender';
import { BoxUtil } from '../../../../util/BoxUtil';
import { Html } from '../../../../util/Html';
import { Logic } from '../../../../util/Logic';
import { ink } from '../../../../util/logic/colours';
import { ActivityPage } from '../../ActivityPage';
import { ALWAYS } from '../../Countdown';
import { enough } from '../../enough';
import { headParts, PAGE } from '../../head';

const Picture = { map: 6 } as const;

type FloorBoss = NonNullable<typeof gd.boss.worldGardenBossInfo>[number];

/** Where the bosses stand on the picture of the map, by the layout that the activity names. */
const LAYOUTS: Record<number, readonly (readonly [x: number, y: number])[]> = {
  1: [
    [100, 30],
    [360, 50],
    [70, 200],
    [230, 100],
    [320, 220],
  ],
  2: [
    [89, 230],
    [14, 100],
    [190, 10],
    [370, 100],
    [280, 240],
  ],
  3: [
    [195, 100],
    [190, 195],
    [370, 100],
    [190, 10],
    [16, 110],
  ],
};
const MAP = { at: [0, 98], w: 490, h: 386 } as const;

const BOSS = { w: 110, h: 112 } as const;
const ActivityWlszRenderSkin = skin('ActivityWlszRenderSkin', {
  ...BOSS,
  parts: {
    img_ground: { source: 'ui:key.off', at: [19, 0], w: 72, h: 72 },
    img_head: { at: [25, 6], w: 60, h: 60, touch: false },
    img_words: { source: 'ui:toast', at: [-12, 72], w: BOSS.w + 24, h: 40, touch: false },
    txt_count: { w: BOSS.w, at: [0, 72], h: 20, size: 13, align: 'center', valign: 'middle', stroke: 1.4 },
    txt_time: { kind: 'revival', w: BOSS.w, at: [0, 91], h: 20, size: 13, align: 'center', valign: 'middle', stroke: 1.4 },
  },
});

/** A boss on the map: how often the player may still own it, and when it is back. */
class ActivityWlszRender extends withSkin(ItemRenderer<FloorBoss>, ActivityWlszRenderSkin) {
  protected override createChildren(): void {
    this.touchArea = this.handCursor = true;
  }

  protected override dataChanged(): void {
    this.visible = this.data !== undefined;
    if (!this.data) return;
    const { configId, mapId, reliveTime } = this.data;
    const rule = gd.boss.getIsXingdslMap(configId, mapId);
    const most = rule?.maxEnterCount ?? 0;
    const left = Math.max(0, gd.boss.getXdCountBean(rule?.groupId ?? 0)?.count ?? 0);
    this.txt_count.html = most ? Html.str('归属次数：', ink.plain) + enough(`${left}/${most}`, left > 0) : '';
    this.img_head.source = headOf(configId);
    this.txt_time.until(reliveTime);
  }
}

/** The bosses of a map by their places, as far as the zone has told of them. */
function bossesOf(mapId: number): (FloorBoss | undefined)[] {
  const known = Object.values(gd.boss.worldGardenBossInfo ?? {});
  return bossesOfMap(mapId).map(monster => known.find(({ configId }) => configId === monster));
}

const ActivityWlszSkin = skin('ActivityWlszSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    img_map: { source: 'ui:stage.camp', ...MAP, touch: false },
    txt_map: { at: [12, 106], w: 200, h: 28, style: 'heading', stroke: 1.4 },
    grp_bosses: { ...MAP },
    img_side: { source: 'ui:inset', at: [498, 98], w: 106, h: 386 },
    txt_reward: { at: [498, 106], w: 106, style: 'heading', text: '奖励', align: 'center' },
    scro_reward: { at: [521, 138], w: 64, h: 262 },
    list_reward: { in: 'scro_reward', cell: BagEquipRender, layout: vertical({ gap: 6 }) },
    txt_log: { at: [498, 406], w: 106, h: 24, align: 'center', valign: 'middle' },
    btn_go: { at: [504, 434], w: 94, h: 42, look: 'main', text: '前 往' },
  } satisfies Record<string, Part>,
});

/** Players compete for the bosses of one map. */
export class ActivityWlsz extends withSkin(ActivityPage, ActivityWlszSkin) {
  protected override readonly timeLook = { ...ALWAYS, caption: '剩余时间：', rule: 'long' } as const;
  private readonly icons = [0, 1, 2, 3, 4].map(() => new ActivityWlszRender());

  private get mapId(): number {
    return Number(this.actMsg.param);
  }
  private get place(): number {
    return splitNum(this.actMsg.param3)[0] ?? 0;
  }

  protected override myCreated(): void {
    this.txt_log.touchEnabled = true;
    this.txt_log.html = Html.str('极品日志', ink.good, true);
    this.addAutoEventListener(() => lordRecords.open(), this.txt_log);
    this.addAutoEventListener(() => {
      if (Logic.deliverToFindNpc(this.place)) for (const door of [activities, lordNotice, lordRecords]) door.close();
    }, this.btn_go);
    for (const icon of this.icons) {
      this.grp_bosses.addChild(icon);
      this.addAutoEventListener(() => icon.data && lordNotice.open(icon.data, this.place), icon);
    }

    this.hear(gd.boss, { garden: this.updateInfo, gardenCounts: this.updateInfo });
  }

  protected override ask(): void {
    WorldGardenModel.ins().send2(this.mapId);
  }

  protected override showPage(): void {
    const places = LAYOUTS[splitNum(this.actMsg.param3)[1] ?? 1] ?? [];
    for (const [at, [x, y]] of places.entries()) this.icons[at]!.setPosition(x, y);
    const picture = cm.map[this.mapId]?.img;
    if (picture) this.img_map.source = ResUrl.url(picture, Picture.map);
    this.txt_map.text = cm.map[this.mapId]?.name;
    this.list_reward.data = BoxUtil.getItemOrBox(this.actMsg.param2);
  }

  protected override updateInfo(): void {
    const bosses = bossesOf(this.mapId);
    for (const [at, icon] of this.icons.entries()) icon.data = bosses[at];
    this.updateHint(this.btn_go, gd.boss.getWlszHint(this.mapId));
  }
}
