import type { DuplicateRow } from '../../config/rows';
import { boxOrItems, setting } from '../../config/setting';
import { gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { horizontal, places } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { MapModel } from '../../net/modules/MapModel';
import type { In } from '../../net/records';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { UIBase } from '../../ui/UIBase';
import { allianceName, inAllianceColour } from '../../util/alliances';
import { BoxUtil } from '../../util/BoxUtil';
import { Lang } from '../../util/Lang';
import { territories, wordsOf } from './territories';

interface Territory {
  row: DuplicateRow;
  counts?: In<67111>;
}

const TILE = { w: 134, h: 98 } as const;
const flag = (color: string) =>
  ({ source: `ui:icon:flying-flag:${color}`, at: [6, 28], w: 30, h: 30, visible: false, touch: false }) as const satisfies Part;
const count = (x: number, color: string) =>
  ({ at: [x, 76], w: 44, size: 16, bold: true, color, stroke: 1.5, align: 'center' }) as const satisfies Part;

const FightLeagueMapItemSkin = skin('FightLeagueMapItemSkin', {
  ...TILE,
  parts: {
    img_map: { ...TILE },
    img_name: { at: [4, 3], w: 126, h: 24, touch: false },
    img_red: flag('FF7A66'),
    img_blue: flag('74D6F5'),
    img_flag: flag('9AA7A3'),
    lab_serName: { at: [4, 58], w: 60, size: 14, stroke: 1.5 },
    img_reward: { at: [86, 28], w: 44, h: 44 },
    img_hint: { source: 'h_hint', at: [122, 26], w: 12, h: 12, touch: false },
    img_mark: { source: 'ui:icon:crossed-swords:FFF0C4:D08F32', at: [56, 74], w: 22, h: 22, touch: false },
    lab_num0: count(8, '#FF7A66'),
    lab_num1: count(82, '#74D6F5'),
  },
});

const IN_DETAIL = 1;

/** A territory on the battlefield: who holds it, how many stand there, and the box for those who have taken it. */
export class FightLeagueMapItem extends withSkin(ItemRenderer<Territory>, FightLeagueMapItemSkin) {
  private get canClaim(): boolean {
    const { id = 0 } = this.data?.row ?? {};
    return gd.fightLeague.holderOf(id) !== undefined && !gd.fightLeague.dupIds.includes(id);
  }

  protected override createChildren(): void {
    this.img_map.on('tap', () => this.data && MapModel.ins().send108(this.data.row.id, IN_DETAIL), this);
    this.img_reward.on('tap', () => this.canClaim && MapModel.ins().send116(this.data!.row.id), this);
  }

  protected override dataChanged(): void {
    const { row, counts } = this.data;
    this.img_map.source = `zm_dx${this.itemIndex}`;
    this.img_name.caption = wordsOf(row)[0];
    this.img_name.source = `zm_name${this.itemIndex}`;

    const holder = gd.fightLeague.holderOf(row.id);
    this.img_red.visible = holder === 1;
    this.img_blue.visible = holder !== undefined && holder !== 1;
    this.img_flag.visible = holder === undefined;
    this.lab_serName.html = inAllianceColour(holder ?? 0);
    this.img_reward.source = gd.fightLeague.dupIds.includes(row.id) && holder !== undefined ? 'zm_box_1' : 'zm_box_0';
    this.img_reward.filter = holder === undefined ? 'grey' : null;
    this.img_hint.visible = this.canClaim;

    const { num1 = 0, num2 = 0 } = counts?.find(one => one?.duplicateId === row.id) ?? {};
    this.lab_num0.text = num1;
    this.lab_num1.text = num2;
    this.img_mark.visible = num1 > 0 || num2 > 0;
  }
}

/** Where the territories lie on the battlefield; it has no room for more. */
const POSITIONS = [
  [600, 45],
  [20, 245],
  [40, 40],
  [600, 240],
  [330, 150],
  [170, 140],
  [500, 140],
] as const;

const FIELD = 350;
const score = (x: number, align: 'left' | 'right') => ({ at: [x, 9], w: 220, size: 17, stroke: 1.5, align }) as const satisfies Part;

const FightLeagueMapPanelSkin = skin('FightLeagueMapPanelSkin', {
  w: 744,
  h: 480,
  parts: {
    img_field: { source: 'ui:inset', w: 744, h: FIELD, touch: false },
    lab_selfscore: score(14, 'left'),
    lab_tip0: { at: [238, 9], w: 268, size: 17, stroke: 1.5, align: 'center' },
    lab_otherscore: score(510, 'right'),
    list_zl: { cell: FightLeagueMapItem, layout: places(POSITIONS) },
    img_ground: { source: 'ui:inset', at: [0, FIELD + 10], w: 744, h: 120 },
    lab_tip1: { at: [16, FIELD + 22], w: 420, h: 100, size: 16, wrap: true, pitch: 28 },
    lab_reward: { style: 'heading', text: '占领奖励', at: [456, FIELD + 20] },
    list_reward: { at: [456, FIELD + 52], cell: BagEquipRender, layout: horizontal({ gap: 8 }) },
  },
});

const Text = { headline: 10_103, explained: 10_104 } as const;
/** What the territories of the alliances pay. */
const rewards = setting(350028, boxOrItems);
const POLL = 1500;

/** The battlefield of the alliances: the score of both sides, and the territories. */
export class FightLeagueMapPanel extends withSkin(UIBase, FightLeagueMapPanelSkin) {
  protected override myCreated(): void {
    this.list_zl.selectable = false;
    this.every(POLL, () => MapModel.ins().send112());

    this.hear(gd.fightLeague, {
      scores: this.showScores,
      holders: () => {
        this.showScores();
        this.showTerritories();
      },
      counts: (data: In<67111>) => this.showTerritories(data),
    });
  }
  override refr(): void {
    this.lab_tip1.html = Lang.getId(Text.explained);
    this.list_reward.data = BoxUtil.getItemOrBox(rewards());
    MapModel.ins().send114();
    MapModel.ins().send112();
    this.showScores();
    this.showTerritories();
  }

  private showScores(): void {
    const { fightLeague } = gd;
    const { myGroup: side } = fightLeague;
    const scoreLine = (one: number) => `${inAllianceColour(one, `${allianceName(one)} `)}积分:${side > 0 ? fightLeague.scoreOf(one) : 0}`;
    const headline = side > 0 ? [inAllianceColour(side), fightLeague.power] : ['暂无', 0];
    this.lab_tip0.html = Lang.getId(Text.headline, ...headline);
    this.lab_selfscore.html = scoreLine(1);
    this.lab_otherscore.html = scoreLine(2);
  }
  private showTerritories(counts?: In<67111>): void {
    this.list_zl.data = territories()
      .slice(0, POSITIONS.length)
      .map((row): Territory => ({ row, counts }));
  }
}
