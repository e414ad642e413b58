import type { Table } from '../../config/cm';
import { rowsOf } from '../../config/cm';
import { setting, texts } from '../../config/setting';
import { agreed } from '../../core/Answer';
import { CallBack3 } from '../../core/callbacks';
import { alerts, cm, gd, ncm } from '../../core/live';
import { present } from '../../core/present';
import type { Button } from '../../engine/Button';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { ShobakModel } from '../../net/modules/ShobakModel';
import { type Place, RankRow, ROW } from '../../ui/ranking/RankRow';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';

declare module '../../config/cm' {
  interface Cm {
    /** What gifts for the castle bring, step by step. */
    sj: Table<{ txt: string }>;
  }
}

const W = 604;
const HEAD = 112;
const LINES = { size: 15, pitch: 24, wrap: true, h: 96 } as const;

const SbkDonatePanelSkin = skin('SbkDonatePanelSkin', {
  w: W,
  h: 484,
  parts: {
    img_ground: { source: 'ui:inset', w: W, h: HEAD },
    txt_attr: { ...LINES, at: [22, 9], w: 440 },
    txt_state: { ...LINES, at: [472, 9], w: 110, align: 'right' },
    list_ranks: { at: [(W - ROW.w) / 2, HEAD + 6], cell: RankRow, empty: '还没有人捐献', layout: vertical({ gap: 2 }) },
    txt_donated: { at: [22, 432], w: 200, h: 44, size: 16, valign: 'middle' },
    img_money: { at: [232, 437], w: 34, h: 34 },
    input_num: { at: [272, 436], w: 148, h: 36, digits: true, maxChars: 9, prompt: '捐献金额' },
    btn_jx: { text: '捐 献', look: 'main', at: [436, 432], w: 146 },
  },
});
const MONEY = 2;
/** All gifts of a player that switch on an attribute each. */
const STEPS = [30_000, 100_000, 200_000, 500_000];
const LISTED = 5;
/** What the five first places among the donors of the castle earn. */
const donorRewards = setting(135318, texts('&'));

/** Which steps so much has switched on. */
export const activeSteps = (donated: number): boolean[] => STEPS.map(step => donated >= step);

/** The five places that are paid, whoever holds them. */
export function donorPlaces(): Place[] {
  const donors = present(gd.union.sbkDonateRankData?.personDonateInfos ?? []).sort((one, other) => one.rank - other.rank);
  return Array.from({ length: LISTED }, (_, at) => {
    const { rank = at + 1, roleName = '-', donateNum = '-' } = donors[at] ?? {};
    return { place: rank, name: roleName, value: donateNum, reward: donorRewards()[rank - 1] };
  });
}

/** Gifts for the siege of the castle: what they bring, and who gives most. */
export class SbkDonatePanel extends withSkin(UIBase, SbkDonatePanelSkin) {
  protected override myCreated(): void {
    this.list_ranks.selectable = false;
    this.img_money.source = CommonUtils.getMoneyIcon(MONEY);
    this.addAutoEventListener(() => this.donate(), this.btn_jx);

    this.hear(gd.union, { donations: this.showInfo });
  }
  override refr(): void {
    ShobakModel.ins().send20();
    this.txt_attr.html = rowsOf(cm.sj)
      .slice(0, STEPS.length)
      .map(({ txt }) => txt)
      .join('\n');
    this.showInfo();
  }

  override get main(): Button {
    return this.btn_jx;
  }

  private showInfo(): void {
    const donated = gd.union.sbkDonateRankData?.myHistoryDonateNum ?? 0;
    this.txt_donated.text = `已捐赠${donated}灵符`;
    const states = activeSteps(donated).map(isOn => (isOn ? Html.str('已激活', Html.New101) : Html.str('未激活', Html.New106)));
    this.txt_state.html = states.join('\n');
    this.list_ranks.data = donorPlaces();
  }

  private donate(): void {
    const amount = Number.parseInt(this.input_num.text, 10);
    if (!amount) return ncm.err('请输入捐献金额');
    const answer = new CallBack3(choice => void (agreed(choice) && ShobakModel.ins().send18(amount)));
    alerts.showAlert(`是否捐献${Html.str(amount, Html.New161)}灵符`, '', ['取消', '确定'], answer);
  }
}
