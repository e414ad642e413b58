import type { Table } from '../../config/cm';
import { setting, texts } from '../../config/setting';
import { guildHub, guildShop } from '../../core/doors';
import { cm, gd, ncm } from '../../core/live';
import { Vars } from '../../core/settings';
import { RadioGroup } from '../../engine/Button';
import { Input } from '../../engine/Input';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { type Part, skin, withSkin } from '../../engine/skin';
import { UnionModel } from '../../net/modules/UnionModel';
import { UIEffect } from '../../ui/marks';
import { UIBase } from '../../ui/UIBase';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { getCol } from '../../util/logic/colours';
import { guildDonation, guildDonations } from '../doors';
import { LEVEL_UNIT, positionName, UNION_FHZ, UNION_HZ, UnionSettingAuto } from './positions';
import type { LogEntry } from './UnionData';

export interface UnionRow {
  /** Funds for the next level; 0 on the last one. */
  needGold: number;
  /** So many members at most. */
  member: number;
}
declare module '../../config/cm' {
  interface Cm {
    union: Table<UnionRow>;
  }
}

const VALUE = 46;
const ENOUGH = 50;
const NAME = 255;
const PLAIN = 233;
const Log = { joined: 122, left: 123, appointed: 125 } as const;
const LOG_WIDTH = 410;
const inColor = (text: string | number, color: number): string => Html.str(Html.esc(String(text)), getCol(color));

const LogSkin = skin('UnionAnnounceItemSkin', {
  w: LOG_WIDTH,
  h: 30,
  parts: {
    txt_text: { at: [10, 0], w: 252, h: 30, valign: 'middle' },
    txt_time: { at: [264, 0], w: 136, h: 30, style: 'small', align: 'right', valign: 'middle' },
  },
});

/** What has happened in the guild: who came, who left, and who rose. */
class UnionLogRender extends withSkin(ItemRenderer<LogEntry>, LogSkin) {
  protected override dataChanged(): void {
    const { announceId, operate = '', target = '', newPosition = '', recordTime = 0 } = this.data ?? {};
    const text =
      announceId === Log.appointed
        ? inColor(target, NAME) + inColor('被任命为', PLAIN) + inColor(newPosition, ENOUGH)
        : inColor(operate, NAME) + inColor(announceId === Log.joined ? '加入了行会！' : '离开了行会', PLAIN);
    this.txt_text.html = text;
    this.txt_time.text = DateUtil.getTimeStrYMDHM(recordTime, DateUtil.font_7);
  }
}

const LEFT = 330;
const RIGHT = LEFT + 12;
const caption = (at: readonly [number, number], text: string) => ({ kind: 'label', style: 'dim', text, at }) as const satisfies Part;
const value = (at: readonly [number, number]) => ({ at, w: 104, size: 15, color: '#F4EAD3' }) as const;
const button = { w: 156, h: 44 } as const;

const UnionPopInfoSkin = skin('UnionPopInfoSkin', {
  w: RIGHT + LOG_WIDTH,
  h: 464,
  parts: {
    img_ground: { source: 'ui:inset', w: LEFT, h: 464 },
    txt_name: { at: [10, 16], w: LEFT - 20, size: 22, font: 'title', align: 'center' },
    cap_level: caption([16, 58], '等级'),
    txt_level: value([58, 58]),
    cap_leader: caption([172, 58], '会长'),
    txt_leader: value([214, 58]),
    cap_member: caption([16, 84], '成员'),
    txt_member: value([58, 84]),
    cap_position: caption([172, 84], '职位'),
    txt_position: value([214, 84]),
    bar_gold: { at: [7, 120], w: 316, h: 18 },
    txt_gold: { at: [7, 120], w: 316, h: 18, size: 13, align: 'center', valign: 'middle', color: '#FFFFFF', bold: true, stroke: 2 },
    txt_contribution: { at: [16, 152] },
    txt_history: { at: [16, 176] },
    img_heading: { source: 'ui:heading.4', at: [16, 214], w: LEFT - 32, h: 20 },
    txt_heading: { at: [33, 214], style: 'heading', text: '入会设置' },
    radio_auto: { at: [16, 246], look: 'radio', text: '自动加入', value: 1 },
    radio_apply: { at: [146, 246], look: 'radio', text: '需要申请', value: 0 },
    cap_join: caption([16, 290], '等级达到'),
    input_level: { at: [96, 282], w: 72, h: 34, digits: true, maxChars: 3, align: 'center' },
    btn_store: { ...button, at: [6, 366], text: '行会商店' },
    btn_expand: { ...button, at: [168, 366], text: '扩建' },
    btn_enter: { ...button, at: [6, 414], text: '进入驻地', look: 'next' },
    btn_donate: { ...button, at: [168, 414], text: '捐献', look: 'main' },
    img_notice: { source: 'ui:heading.4', at: [RIGHT, 4], w: LOG_WIDTH, h: 20 },
    cap_notice: { kind: 'label', at: [RIGHT + 17, 4], style: 'heading', text: '行会公告' },
    img_noticeGround: { source: 'ui:inset', at: [RIGHT, 32], w: LOG_WIDTH, h: 130 },
    scro_notice: { at: [RIGHT + 12, 40], w: LOG_WIDTH - 24, h: 114 },
    grp_notice: { in: 'scro_notice' },
    txt_notice: { in: 'grp_notice', w: LOG_WIDTH - 24, size: 15, pitch: 23, wrap: true },
    btn_save: { at: [RIGHT + LOG_WIDTH - 92, 120], w: 84, h: 36, text: '保存', look: 'main', visible: false },
    img_log: { source: 'ui:heading.4', at: [RIGHT, 176], w: LOG_WIDTH, h: 20 },
    cap_log: { kind: 'label', at: [RIGHT + 17, 176], style: 'heading', text: '行会动态' },
    img_logGround: { source: 'ui:inset', at: [RIGHT, 204], w: LOG_WIDTH, h: 260 },
    scro_log: { at: [RIGHT, 210], w: LOG_WIDTH, h: 248 },
    list_log: { in: 'scro_log', cell: UnionLogRender, empty: '还没有记录', layout: vertical({ gap: 0 }) },
  } satisfies Record<string, Part>,
});
/** Platforms on which nobody can write the notice of a guild. */
const silent = setting(41201, texts());
const FIRST_DAYS = 3;
const NO_NOTICE = '暂无公告';
const GLIDE = 160;

/** The own guild: what it has, what it says and what has happened in it. */
export class UnionPopInfo extends withSkin(UIBase, UnionPopInfoSkin) {
  private readonly joining = new RadioGroup();
  private readonly editor = new Input({ multiline: true, w: LOG_WIDTH - 12, h: 118, size: 15, maxChars: 120 });

  protected override myCreated(): void {
    this.hear(gd.union, this.showAll);
    this.hear(gd.angler, this.showAll);
    this.list_log.selectable = false;
    this.txt_notice.touchEnabled = true;
    this.addChildAt(this.editor, this.getChildIndex(this.btn_save)).setPosition(RIGHT + 6, 38).visible = false;
    for (const radio of [this.radio_auto, this.radio_apply]) radio.group = this.joining;
    this.joining.on('change', () => this.setJoining());
    this.listen(this.input_level, 'blur', () => (this.input_level.text ? this.setJoining() : this.showJoining()));
    const tap = this.addAutoEventListener.bind(this);
    tap(() => this.writeNotice(), this.scro_notice);
    tap(() => this.saveNotice(), this.btn_save);
    tap(() => {
      UnionModel.ins().send72();
      guildHub.close();
    }, this.btn_enter);
    tap(() => {
      if (gd.union.getUnionPosition() === UNION_HZ) guildDonation.open();
      else ncm.err('权限不足，只有会长才可进行扩建！');
    }, this.btn_expand);
    tap(() => guildDonations.open(), this.btn_donate);
    tap(() => guildShop.open(), this.btn_store);
  }

  override refr(): void {
    UnionModel.ins().send10();
    this.bar_gold.value = 0;
    this.showAll();
  }

  private showAll(): void {
    this.showBase();
    this.showJoining();
    const known: readonly number[] = Object.values(Log);
    this.list_log.data = (gd.union.unionLogList ?? []).filter(({ announceId }) => known.includes(announceId));
    this.updateUIEff(this.btn_donate, gd.angler.unionDonateHint ? UIEffect.BUTTON_EFF_RED : null);
  }

  private showBase(): void {
    const { unionInfo, contribution = 0, contributionHistory = 0 } = gd.union;
    if (!unionInfo) return;
    const { unionName, unionLevel, leaderName, unionGold, unionNum, announcement } = unionInfo;
    const { needGold = 0, member = 0 } = cm.union[unionLevel] ?? {};
    this.txt_name.html = inColor(unionName, VALUE);
    this.txt_level.text = `${unionLevel}级`;
    this.txt_leader.text = leaderName;
    if (needGold) this.bar_gold.glideTo(unionGold / needGold, GLIDE);
    else this.bar_gold.value = 1;
    this.txt_gold.text = needGold ? `${unionGold}/${needGold}` : '';
    this.txt_position.html = inColor(positionName(gd.union.getUnionPosition()), VALUE);
    this.txt_member.html = inColor(unionNum, ENOUGH) + inColor(`/${member}`, VALUE);
    this.txt_contribution.html = inColor('我的可用贡献：  ', VALUE) + contribution;
    this.txt_history.html = inColor('累计帮贡:  ', VALUE) + contributionHistory;
    this.txt_notice.text = announcement || NO_NOTICE;
  }

  /** Who may join; leaders can change it. */
  private showJoining(): void {
    const setting = gd.union.unionSettingDic[UnionSettingAuto];
    const leads = gd.union.getUnionPosition() >= UNION_FHZ;
    for (const radio of [this.radio_auto, this.radio_apply]) {
      radio.touchEnabled = radio.touchChildren = leads;
      radio.selected = setting?.value === radio.value;
    }
    this.input_level.touchEnabled = this.input_level.touchChildren = leads;
    if (setting && !this.input_level.focused) this.input_level.text = Math.floor(setting.extraParam / LEVEL_UNIT);
  }
  private setJoining(): void {
    const setting = gd.union.unionSettingDic[UnionSettingAuto];
    const level = this.input_level.numberOr(0) * LEVEL_UNIT;
    const value = this.radio_auto.selected ? 1 : 0;
    if (setting?.value !== value || setting.extraParam !== level) UnionModel.ins().send24(UnionSettingAuto, value, level);
  }

  private writeNotice(): void {
    if (silent().includes(String(Vars.platform)) || gd.union.getUnionPosition() < UNION_FHZ) return;
    if (gd.serv.openDay <= FIRST_DAYS) return ncm.err('开服前三天不允许修改公告');
    this.editor.text = gd.union.unionInfo?.announcement ?? '';
    this.edit(true);
    this.editor.setFocus();
  }
  private saveNotice(): void {
    this.editor.leave();
    this.edit(false);
    UnionModel.ins().send6(this.editor.text.trim() || NO_NOTICE);
  }
  private edit(on: boolean): void {
    this.editor.visible = this.btn_save.visible = on;
    this.scro_notice.visible = !on;
  }
}
