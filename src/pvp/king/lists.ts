import { gd } from '../../core/live';
import { RadioGroup } from '../../engine/Button';
import { vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { GamepvpModel } from '../../net/modules/GamepvpModel';
import { rankingParts, rewardHead, valueHead } from '../../ui/ranking/parts';
import { RankRow } from '../../ui/ranking/RankRow';
import { UIBase } from '../../ui/UIBase';
import { met, plain } from '../../ui/words';
import { contestFighter } from '../doors';
import { podium, type Winner } from '../parts/podium';
import { Asked, askForRanks, danRewards, danText, kingPlaces, ranked } from './contest';

const PAGE = { w: 604, h: 484 } as const;

/** Who stands on it; `free` is said of an empty place, and of a past season also which rank somebody had reached. */
const winners = (free: string, isOver = false): Winner[] =>
  Array.from({ length: 3 }, (_, at) => {
    const fighter = ranked()[at];
    if (!fighter) return { name: free };
    const { roleName: name, dan, star, dunpai } = fighter;
    return { name, note: isOver ? danText(dan, star) : undefined, dress: { ...fighter, dunPai: dunpai } };
  });
const LIST = { ...rankingParts.scroll, at: [22, 210], h: 220 } as const;

const KuafuWzzbphbSkin = skin('KuafuWzzbphbSkin', {
  ...PAGE,
  parts: {
    podium: podium(200),
    scroll: LIST,
    list: { kind: 'list', in: 'scroll', cell: RankRow, empty: '还没有人上榜', layout: vertical({ gap: 6 }) },
    txt_rank: { at: [22, 448], size: 16 },
    txt_dan: { at: [322, 448], w: 260, size: 16, align: 'right' },
  },
});

/** Who leads the king contest. */
export class KuafuWzzbphb extends withSkin(UIBase, KuafuWzzbphbSkin) {
  protected override myCreated(): void {
    this.list.selectable = false;
    this.listen(this.list, 'itemTap', ({ index }) => {
      const fighter = ranked()[index];
      if (fighter) contestFighter.open(fighter);
    });

    this.hear(gd.honourbattle, { kingRanks: this.showRanks, counts: this.showRanks });
  }
  override refr(): void {
    GamepvpModel.ins().send17();
    askForRanks(Asked.now);
    this.showRanks();
  }
  private showRanks(): void {
    const own = gd.honourbattle.wzzbCountInfo?.playerBean;
    this.podium.data = winners('虚位以待');
    this.list.data = kingPlaces().map(place => ({ ...place, reward: undefined }));
    this.txt_rank.html = plain('我的排名：') + met(own?.rank || '未上榜', !!own?.rank);
    this.txt_dan.html = plain('我的段位：') + met(danText(own?.dan ?? 0, own?.stars ?? 0), true);
  }
}

/** The first three of the last season. */
export class KuafuWzzbLast extends withSkin(
  UIBase,
  skin('KuafuWzzbLastSkin', {
    ...PAGE,
    parts: { cap_season: { kind: 'label', style: 'heading', text: '上届三强' }, podium: { ...podium(PAGE.h - 32), at: [0, 32] } },
  }),
) {
  protected override myCreated(): void {
    this.hear(gd.honourbattle, { kingRanks: () => (this.podium.data = winners('暂无', true)) });
  }
  override refr(): void {
    askForRanks(Asked.last);
    this.podium.data = winners('暂无', true);
  }
}

const Tab = { places: 1, reached: 2, daily: 3 } as const;
const tab = (text: string, value: number) => ({ look: 'topTabWide', text, value, at: [22 + 122 * (value - 1), 0] }) as const satisfies Part;
const KuafuWzzbRewardSkin = skin('KuafuWzzbRewardSkin', {
  ...PAGE,
  parts: {
    radio_places: tab('排行奖励', Tab.places),
    radio_reached: tab('段位奖励', Tab.reached),
    radio_daily: tab('每日奖励', Tab.daily),
    grp_head: { ...rankingParts.grp_head, at: [22, 50] },
    cap_rank: rankingParts.cap_rank,
    cap_name: rankingParts.cap_name,
    cap_reward: rewardHead,
    cap_value: valueHead('段位'),
    scroll: { ...LIST, at: [22, 76], h: 404 },
    list: { kind: 'list', in: 'scroll', cell: RankRow, empty: '还没有人上榜', layout: vertical({ gap: 6 }) },
  },
});

/** What places and ranks of the king contest pay. */
export class KuafuWzzbReward extends withSkin(UIBase, KuafuWzzbRewardSkin) {
  private readonly tabs = new RadioGroup();

  protected override myCreated(): void {
    for (const radio of [this.radio_places, this.radio_reached, this.radio_daily]) radio.group = this.tabs;
    this.listen(this.tabs, 'change', radio => this.showTab(Number(radio.value)));

    this.hear(gd.honourbattle, {
      kingRanks: () => {
        if (Number(this.tabs.selectedValue) === Tab.places) this.list.data = kingPlaces();
      },
    });
  }
  override refr(): void {
    this.tabs.selectedValue = Tab.places;
    this.showTab(Tab.places);
  }
  private showTab(shown: number): void {
    const isRanking = shown === Tab.places;
    if (isRanking) askForRanks(Asked.now);
    this.cap_rank.visible = this.cap_value.visible = isRanking;
    this.cap_name.text = isRanking ? '名字' : '段位';
    this.scroll.stopAnimation();
    this.scroll.scrollV = 0;
    this.list.data = isRanking ? kingPlaces() : danRewards(shown === Tab.daily ? 'dayReward' : 'rankReachReward');
  }
}
