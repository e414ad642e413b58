import { number, setting } from '../../config/setting';
import { agreed } from '../../core/Answer';
import { CallBack3 } from '../../core/callbacks';
import { alerts, gd } from '../../core/live';
import { present } from '../../core/present';
import { ItemRenderer } from '../../engine/List';
import { horizontal } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { Long } from '../../net/Long';
import { PeakRaceModel } from '../../net/modules/PeakRaceModel';
import { CountPicker } from '../../ui/dialogs/CountPicker';
import { itemIcon } from '../../ui/item/itemTip';
import { PopUpBase } from '../../ui/PopUpBase';
import { met } from '../../ui/words';
import { Html } from '../../util/Html';
import { Lang } from '../../util/Lang';
import { contestBet } from '../doors';
import type { Fighter, MatchPair } from './bracket';
import { betCoin } from './raceDay';

const CARD = { w: 232, h: 168 } as const;

/** A fighter whom the player can back. */
class KuafuBetRender extends withSkin(
  ItemRenderer<Fighter>,
  skin('KuafuBetRenderSkin', {
    frame: 'row',
    ...CARD,
    parts: {
      img_face: { at: [78, 12], w: 76, h: 76 },
      txt_name: { at: [10, 94], w: CARD.w - 20, size: 17, font: 'title', color: '#FFF0C4', align: 'center' },
      txt_power: { at: [10, 120], w: CARD.w - 20, size: 14, color: '#E1DAC0', align: 'center' },
      txt_bets: { at: [10, 142], w: CARD.w - 20, size: 14, color: '#9AA7A3', align: 'center' },
    },
  }),
) {
  protected override dataChanged(): void {
    const { name, career, sex, power, rid } = this.data;
    this.img_face.source = `ui:face:${career}:${sex}`;
    this.txt_name.text = name;
    this.txt_power.text = `战力 ${Html.numToWan(power.toNumber())}`;
    this.txt_bets.text = `已获支持 ${Html.numToWan(gd.peakRace.getPeakBetingNum(rid))}`;
  }
  protected override selectedChanged(): void {
    this.shining = this.selected;
  }
}

const GAP = 16;
const DIALOG = { w: 2 * CARD.w + GAP + 48, h: 400 } as const;
const RIGHT = 24 + CARD.w + GAP;
const face = (x: number) => ({ kind: 'image', in: 'grp_report', at: [x + 56, 84], w: 120, h: 120 }) as const satisfies Part;
const name = (x: number) =>
  ({
    kind: 'label',
    in: 'grp_report',
    at: [x, 216],
    w: CARD.w,
    size: 18,
    font: 'title',
    color: '#FFF0C4',
    align: 'center',
  }) as const satisfies Part;
const coin = (x: number) => ({ kind: 'image', in: 'grp_report', at: [x + 62, 306], w: 30, h: 30 }) as const satisfies Part;
const stake = (x: number) =>
  ({ kind: 'label', in: 'grp_report', at: [x + 98, 311], w: 130, size: 17, color: '#F4C566' }) as const satisfies Part;

const KuafuBetAlertSkin = skin('KuafuBetAlertSkin', {
  frame: 'dialog',
  title: '竞猜',
  ...DIALOG,
  parts: {
    txt_title: {},
    grp_bet: {},
    txt_tip: { in: 'grp_bet', at: [24, 62], w: DIALOG.w - 48, size: 14, align: 'center' },
    list_fighters: { in: 'grp_bet', at: [24, 92], cell: KuafuBetRender, layout: horizontal({ gap: GAP }) },
    cap_stake: { kind: 'label', in: 'grp_bet', text: '支持', style: 'dim', at: [30, 288] },
    input_stake: { in: 'grp_bet', at: [74, 278], w: 176, h: 40, digits: true, maxChars: 9, align: 'center' },
    maxBtn: { kind: 'button', in: 'grp_bet', text: '最大', look: 'quiet', at: [262, 278], w: 84, h: 40 },
    img_coin: { in: 'grp_bet', at: [366, 283], w: 30, h: 30 },
    txt_own: { in: 'grp_bet', at: [402, 289], w: 110, size: 16 },
    buyBtn: { kind: 'button', in: 'grp_bet', text: '支持', look: 'main', at: [DIALOG.w - 174, 338], w: 150 },

    grp_report: {},
    img_face1: face(24),
    img_face2: face(RIGHT),
    txt_name1: name(24),
    txt_name2: name(RIGHT),
    txt_score: { in: 'grp_report', at: [24, 122], w: DIALOG.w - 48, size: 36, font: 'title', color: '#F4C566', align: 'center' },
    cap_stakes: { kind: 'label', in: 'grp_report', text: '获得支持', style: 'dim', at: [24, 276], w: DIALOG.w - 48, align: 'center' },
    img_coin1: coin(24),
    img_coin2: coin(RIGHT),
    txt_stake1: stake(24),
    txt_stake2: stake(RIGHT),
  },
});

const TIP = 8001;
/** How many coins can be staked on a fighter of the peak race at once. */
const mostStaked = setting(136054, number());
const USUAL = 10_000;

/** What the players of a match have won of it, and what was staked on them, as far as the zone has told. */
export function reportOf({ role1, role2 }: MatchPair): { wins: number[]; stakes: number[] } | undefined {
  const { battleLog, bettingList } = gd.peakRace.peakBattleInfo ?? {};
  if (!battleLog || !role1 || !role2) return undefined;
  const fighters = [role1, role2];
  const game = present(battleLog).find(({ rid }) => fighters.some(one => one.rid.equals(rid)));
  const wins = fighters.map(one => (game && one.rid.equals(game.rid) ? game.winCount : (game?.targetWinCount ?? 0)));
  const stakes = fighters.map(
    one =>
      present(bettingList)
        .find(({ rid }) => rid.equals(one.rid))
        ?.bettingCount.toNumber() ?? 0,
  );
  return { wins, stakes };
}

/** Backs a fighter of a match, or tells how the match has ended. */
export class KuafuBetAlert extends withSkin(PopUpBase, KuafuBetAlertSkin) {
  private stake!: CountPicker;

  private get info(): MatchPair {
    return contestBet.neededBy(this);
  }
  private get isReport(): boolean {
    return !!contestBet.toldTo(this)[1];
  }

  protected override myCreated(): void {
    this.stake = new CountPicker({ input: this.input_stake, most: this.maxBtn }, () => {});
    this.addAutoEventListener(() => this.ask(), this.buyBtn);

    this.hear(gd.bag, { items: () => !this.isReport && this.showOwned() });
    this.hear(gd.peakRace, {
      report: () => {
        if (this.isReport) this.showReport();
      },
    });
  }
  override refr(): void {
    this.txt_title.text = this.isReport ? '战报' : '竞猜';
    this.grp_report.visible = this.isReport;
    this.grp_bet.visible = !this.isReport;
    for (const image of [this.img_coin, this.img_coin1, this.img_coin2]) image.source = itemIcon(betCoin());
    if (this.isReport) this.showReport();
    else this.showFighters();
  }

  private showFighters(): void {
    const { role1, role2 } = this.info;
    this.txt_tip.html = Lang.getId(TIP);
    this.list_fighters.data = present([role1, role2]);
    this.list_fighters.selectedIndex = 0;
    this.showOwned();
    this.stake.set(Math.min(USUAL, this.stake.maxNum));
  }
  private showOwned(): void {
    const owned = gd.bag.getCount(betCoin(), true);
    this.stake.limit(Math.min(owned, mostStaked()));
    this.txt_own.html = met(Html.numToWan(owned), owned > 0);
  }
  private ask(): void {
    const fighter = this.list_fighters.selectedItem;
    const bet = (answer: unknown) => {
      if (agreed(answer) && fighter) PeakRaceModel.ins().send3(fighter.rid, Long.createLongFromNumber(this.stake.value));
    };
    alerts.showAlert(`是否${this.stake.value}消耗竞猜币支持`, '提示', ['取消', '确认'], new CallBack3(bet));
  }

  private showReport(): void {
    const { role1, role2 } = this.info;
    const report = reportOf(this.info);
    const sides = [
      [role1, this.img_face1, this.txt_name1, this.txt_stake1],
      [role2, this.img_face2, this.txt_name2, this.txt_stake2],
    ] as const;
    for (const [at, [fighter, image, label, amount]] of sides.entries()) {
      image.source = fighter ? `ui:face:${fighter.career}:${fighter.sex}` : null;
      label.text = fighter?.name;
      amount.text = report ? Html.numToWan(report.stakes[at]!) : '';
    }
    this.txt_score.text = report?.wins.join('：');
  }
}
