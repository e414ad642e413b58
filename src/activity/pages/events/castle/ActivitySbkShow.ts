import { lists, numbers, setting } from '../../../../config/setting';
import { gd, ncm } from '../../../../core/live';
import { E_LookOtherPlayer_From } from '../../../../data/E_LookOtherPlayer_From';
import { horizontal } from '../../../../engine/layouts';
import { skin, withSkin } from '../../../../engine/skin';
import { Long } from '../../../../net/Long';
import { ChatModel } from '../../../../net/modules/ChatModel';
import { ShobakModel } from '../../../../net/modules/ShobakModel';
import type { In } from '../../../../net/records';
import { plain } from '../../../../ui/words';
import { DateUtil } from '../../../../util/DateUtil';
import { ink } from '../../../../util/logic/colours';
import '../../../../ui/figures/PersonFigure';
import { BagEquipRender } from '../../../../ui/item/BagEquipRender';
import { type CellRecord, cellRecord } from '../../../../ui/item/CellRecord';
import { dressOf } from '../../../../ui/people/leaders';
import { BoxUtil } from '../../../../util/BoxUtil';
import { Html } from '../../../../util/Html';
import { Logic } from '../../../../util/Logic';
import { siegeRewards } from '../../../doors';
import { ActivityPage } from '../../ActivityPage';
import { headParts, PAGE } from '../../head';
import { daysUntil, nextSiege, type Siege, siegeTime } from './siege';

const VIEW = 6007;
/** The second list: the items that the castle brings where groups of zones fight for it. */
const crossRewards = setting(35402, lists('&', numbers()));
/** The title for many victories in a row carries a mark. */
const STREAK = 2_014_530;

const ActivitySbkShowSkin = skin('ActivitySbkShowSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    person: { kind: 'person', at: [0, 100], w: 260, h: 384 },
    img_wait: { source: 'ui:icon:pagoda:FFF0C4:D08F32', at: [85, 200], w: 90, h: 90, touch: false },
    txt_union: { at: [8, 108], w: 244, h: 26, align: 'center', valign: 'middle', stroke: 1.4 },
    btn_look: { at: [75, 430], w: 110, h: 40, look: 'next', text: '查看城主' },
    img_plate: { source: 'ui:inset', at: [268, 100], w: 336, h: 384 },
    txt_open: { at: [284, 120], w: 304, h: 64, size: 17, wrap: true },
    txt_reward: { at: [284, 212], style: 'heading', text: '攻沙奖励' },
    list_reward: { at: [284, 246], w: 304, h: 64, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 8 }) },
    btn_reward: { at: [284, 428], w: 130, h: 44, look: 'next', text: '奖励总览' },
    btn_go: { at: [450, 428], w: 138, h: 44, look: 'main', text: '前往攻沙' },
  },
});

/** Announces the next siege of the castle, and shows who holds it. */
export class ActivitySbkShow extends withSkin(ActivityPage, ActivitySbkShowSkin) {
  private siege: Siege | undefined;

  private get startsAt(): number {
    return this.siege ? siegeTime(this.siege) : 0;
  }

  protected override myCreated(): void {
    this.hear(gd.union, { castle: this.showHolder });
    this.hear(ChatModel.ins(), {
      [VIEW]: (person: In<6007>) => gd.chat.from === E_LookOtherPlayer_From.sbk && gd.player.showOther(person),
    });
    this.addAutoEventListener(() => siegeRewards.toggle(daysUntil(this.startsAt)), this.btn_reward);
    this.addAutoEventListener(() => {
      if (daysUntil(this.startsAt) > 0) ncm.err('活动尚未开始');
      else if (this.siege?.row.link) Logic.checkLinkOpen2(this.siege.row.link);
    }, this.btn_go);
    this.addAutoEventListener(() => {
      if (!this.img_wait.visible) gd.chat.sendGetPlayerInfo(Long.Zero, E_LookOtherPlayer_From.sbk);
    }, this.btn_look);
  }

  protected override ask(): void {
    ShobakModel.ins().send23();
  }

  protected override showPage(): void {
    this.siege = nextSiege(this.actMsg);
    this.txt_open.html = this.siege ? openingWords(this.startsAt) : '';
    const crossed = gd.union.checkMidSbkOpen(daysUntil(this.startsAt));
    if (crossed) this.img_bg.source = 'resource/jpg/bg_sbkAct2.png';
    const cross = crossRewards()[1] ?? [];
    const rewards: CellRecord[] = crossed ? cross.map(itemId => cellRecord(itemId)) : BoxUtil.getItemOrBox(this.siege?.box);
    this.list_reward.data = rewards.map(item => (item.itemId === STREAK ? Object.assign(item, { xieIcon: 'icon_lianzhan' }) : item));
    this.showHolder();
  }

  private showHolder(): void {
    const { unionName, ladderList = [] } = gd.union.sbkUniInfo ?? {};
    const [leader] = ladderList;
    this.img_wait.visible = !unionName;
    this.btn_look.enabled = Boolean(unionName);
    this.txt_union.text = unionName ? `占领行会:${unionName}` : '虚位以待';
    this.person.show(unionName && leader ? dressOf(leader) : undefined);
  }
}

/** "攻沙开启时间 / 2024年5月3日  星期五  20:30" */
function openingWords(time: number) {
  const date = DateUtil.ofZone(time);
  const weekday = date.getUTCDay() ? Logic.SectionToChinese1(date.getUTCDay()) : '日';
  const clock = [date.getUTCHours(), date.getUTCMinutes()].map(part => String(part).padStart(2, '0')).join(':');
  const words = `${date.getUTCFullYear()}年${date.getUTCMonth() + 1}月${date.getUTCDate()}日  星期${weekday}  ${clock}`;
  return `${plain('攻沙开启时间')}\n${Html.str(words, ink.good)}`;
}
