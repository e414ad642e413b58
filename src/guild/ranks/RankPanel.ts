import { otherRole, rules } from '../../core/doors';
import { gd } from '../../core/live';
import { present } from '../../core/present';
import { Vars } from '../../core/settings';
import { E_LookOtherPlayer_From } from '../../data/E_LookOtherPlayer_From';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { ChatModel } from '../../net/modules/ChatModel';
import { RankModel } from '../../net/modules/RankModel';
import type { In } from '../../net/records';
import { BlueVipComponent, membershipOf, OWN_MEMBERS } from '../../scene/info/BlueVipComponent';
import { SeenFigure } from '../../scene/preview/SeenFigure';
import { UIBase } from '../../ui/UIBase';
import { type RankEntry, rankTitle, rankValue } from './rankValues';

const STAGE = 264;
const LEFT = STAGE + 12;
const WIDTH = 476;
const HEIGHT = 464;
const COLUMNS = { rank: [10, 50], name: [66, 150], union: [222, 124], value: [350, 112] } as const;

const cell = ([x, w]: readonly [number, number], h: number) => ({ at: [x, 0], w, h, align: 'center', valign: 'middle' }) as const;
const head = (column: readonly [number, number], text: string) =>
  ({ kind: 'label', in: 'grp_head', text, style: 'column', ...cell(column, 34) }) as const satisfies Part;

const RankRowSkin = skin('RankItemRenderSkin', {
  frame: 'row',
  w: WIDTH - 12,
  h: 46,
  parts: {
    img_rank: { at: [18, 6], w: 34, h: 34 },
    txt_rank: { ...cell(COLUMNS.rank, 46), size: 17, font: 'title' },
    txt_name: { ...cell(COLUMNS.name, 46), size: 16, color: '#F4EAD3' },
    txt_union: { ...cell(COLUMNS.union, 46), color: '#9AA7A3' },
    txt_value: { ...cell(COLUMNS.value, 46), size: 16, color: '#F4C566' },
  },
});

/** A line of a rank list; the first three wear medals. */
class RankItemRender extends withSkin(ItemRenderer<RankEntry>, RankRowSkin) {
  private readonly badge = new BlueVipComponent();

  protected override createChildren(): void {
    this.addChild(this.badge);
  }
  protected override dataChanged(): void {
    const { data } = this;
    const hasMedal = data.nPaiming <= 3;
    this.img_rank.source = hasMedal ? `rk_r${data.nPaiming}` : null;
    this.txt_rank.text = hasMedal ? '' : data.nPaiming;
    this.txt_name.text = data.name;
    this.txt_union.text = data.unionName || '无';
    this.txt_value.text = rankValue(data);
    this.badge.standBeside(this.txt_name, membershipOf(data), Vars.$channel === OWN_MEMBERS);
  }
}

const RankPanelSkin = skin('RankPanelSkin', {
  w: LEFT + WIDTH,
  h: HEIGHT,
  parts: {
    img_stage: { source: 'ui:stage', w: STAGE, h: HEIGHT, touch: false },
    roleGro: { at: [-132, 22], touch: false },
    txt_first: { at: [0, 14], w: STAGE, align: 'center', style: 'heading' },
    btn_look: { at: [72, 410], w: 120, h: 40, text: '查看', look: 'next', visible: false },
    grp_head: { at: [LEFT + 6, 0], w: WIDTH - 12, h: 34 },
    cap_rank: head(COLUMNS.rank, '名次'),
    cap_name: head(COLUMNS.name, '玩家'),
    cap_union: head(COLUMNS.union, '行会'),
    txt_title: head(COLUMNS.value, ''),
    img_ground: { source: 'ui:inset', at: [LEFT, 36], w: WIDTH, h: 374 },
    scro_list: { at: [LEFT + 6, 42], w: WIDTH - 12, h: 362 },
    list: { kind: 'list', in: 'scro_list', cell: RankItemRender, layout: vertical({ gap: 4 }), empty: '榜上还没有人' },
    img_own: { source: 'ui:plate.lit', at: [LEFT, 416], w: WIDTH, h: 48 },
    txt_rank: { at: [LEFT + 20, 416], h: 48, size: 16, valign: 'middle', color: '#F4EAD3' },
    txt_union: { at: [LEFT + 230, 416], w: 226, h: 48, size: 16, align: 'right', valign: 'middle' },
  },
});

const RANKING = 26002;
const SMALL_RANKING = 26006;
const PERSON = 6007;

/** A rank list, the player's own place in it, and whoever is chosen as he looks. */
export class RankPanel extends withSkin(UIBase, RankPanelSkin) {
  private curRankType = 0;
  private figure!: SeenFigure;

  protected override myCreated(): void {
    this.alsoCloses(otherRole);
    this.hear(RankModel.ins(), {
      // People on the map ask for lists, too.
      [RANKING]: ({ rankType, rankDataBean }: In<typeof RANKING>) =>
        rankType === this.curRankType && this.updateData(present(rankDataBean)),
      [SMALL_RANKING]: (ranking: In<typeof SMALL_RANKING>) => this.updateData(present(ranking)),
    });
    this.hear(ChatModel.ins(), { [PERSON]: this.showPlayer });
    this.figure = new SeenFigure(this.roleGro);
    this.listen(this.list, 'change', entry => this.look(entry, E_LookOtherPlayer_From.rank));
    this.addAutoEventListener(() => this.look(this.list.selectedItem, E_LookOtherPlayer_From.rank_look), this.btn_look);
  }

  setCurRankType(type: number): void {
    this.curRankType = type;
    this.txt_title.text = rankTitle(type);
  }

  private look(entry: RankEntry | undefined, from: number): void {
    if (entry) gd.chat.sendGetPlayerInfo(entry.uid, from);
  }

  private updateData(list: readonly Omit<RankEntry, 'nPaiming' | 'rankType' | 'index'>[]): void {
    for (const door of [otherRole, rules]) if (door.window) door.close();
    const entries = list.map((one, index): RankEntry => ({ ...one, index, nPaiming: index + 1, rankType: this.curRankType }));
    const own = entries.find(({ uid }) => gd.player.uid && uid.equals(gd.player.uid));
    this.txt_rank.text = `我的排名：${own?.nPaiming ?? '未上榜'}`;
    this.txt_union.text = `所属工会：${gd.union.unionName || '无'}`;
    this.scro_list.stopAnimation();
    this.scro_list.scrollV = 0;
    this.list.data = entries;
    this.list.selectedIndex = 0;
    this.look(entries[0], E_LookOtherPlayer_From.rank);
    if (entries.length) return;
    this.txt_first.text = '';
    this.btn_look.visible = false;
    this.figure.dispose();
  }

  private showPlayer(view: In<6007>): void {
    const { from } = gd.chat;
    if (from === E_LookOtherPlayer_From.rank && this.list.data.length) {
      this.txt_first.text = view.name;
      this.btn_look.visible = true;
      this.figure.show(view);
    }
    if (from === E_LookOtherPlayer_From.rank_look) gd.player.showOther(view);
  }
}
