import { Button } from '../../engine/Button';
import { Component } from '../../engine/Component';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { PrivacyModel } from '../../net/modules/PrivacyModel';
import type { In } from '../../net/records';

/** What is used, what for, and how it is called, by category from 1. */
const USES: readonly (readonly [button: string, data: string, purpose: string, kind: string])[] = [
  ['账号', '渠道账号的用户账号的uid、token', '用户账号登录', '第三方账号'],
  ['设备', '设备名称、ip地址', '保障网络安全,账号安全', '设备名称、ip地址'],
  ['日志', '登录日志,物品日志,游戏信息,聊天记录', '游戏运营统计分析,客服投诉处理及其他游戏安全分析', '游戏日志'],
  ['充值', '角色名、角色id、区服名、区服id', '完成用户充值,维护游戏权益,用户退款', '充值信息'],
  ['聊天', '文字、表情、坐标', '过滤色情,暴力,政治敏感,瑞玛,恶意广告等不当内容', '角色聊天信息'],
];
const PERIODS = ['今日', '近3日', '近7日', '近30日', '近半年', '近一年'];

const caption = (y: number, text: string) => ({ kind: 'label', style: 'dim', at: [158, y], text }) as const;
const value = (y: number) => ({ at: [158, y], w: 396, wrap: true, size: 15 }) as const;
const PrivacySkin = skin('PrivacyUsageSkin', {
  frame: 'dialog',
  title: '个人信息使用情况',
  w: 590,
  h: 380,
  parts: {
    btn_close: {},
    grp_kinds: { at: [28, 76], layout: vertical({ gap: 10 }) },
    grp_days: { at: [158, 76], layout: horizontal({ gap: 6 }) },
    cap_data: caption(136, '信息内容'),
    txtPrivacy0: { kind: 'label', ...value(158) },
    cap_purpose: caption(206, '使用目的'),
    txtPrivacy1: { kind: 'label', ...value(228) },
    cap_count: caption(276, '使用次数'),
    txtPrivacy2: { kind: 'label', ...value(298) },
  },
});

/** Tells how often each kind of personal data was used. */
export class PrivacyUsage extends withSkin(Component, PrivacySkin) {
  private selPrivacyIdx = 1;
  private selPrivacyDayIdx = 1;
  private kinds: Button[] = [];
  private days: Button[] = [];

  protected override createChildren(): void {
    Object.assign(this, { visible: false, horizontalCenter: 0, verticalCenter: 0 });
    this.btn_close.on('tap', () => Object.assign(this, { visible: false }));
    this.kinds = USES.map(([text], at) => {
      const button = this.grp_kinds.addChild(new Button({ text, look: 'topTab', w: 108 }));
      return button.on('tap', () => this.ask(at + 1, this.selPrivacyDayIdx));
    });
    this.days = PERIODS.map((text, at) => {
      const button = this.grp_days.addChild(new Button({ text, look: 'topTab', w: 62 }));
      return button.on('tap', () => this.ask(this.selPrivacyIdx, at + 1));
    });
  }

  open(): void {
    this.visible = true;
    this.ask(this.selPrivacyIdx, this.selPrivacyDayIdx);
  }

  private ask(kind: number, period: number): void {
    this.selPrivacyIdx = kind;
    this.selPrivacyDayIdx = period;
    for (const [at, button] of this.kinds.entries()) button.selected = at + 1 === kind;
    for (const [at, button] of this.days.entries()) button.selected = at + 1 === period;
    PrivacyModel.ins().send1(kind, period);
  }

  tell({ group, daysType, count }: In<219002>): void {
    const [, data, purpose, kind] = USES[group - 1] ?? [];
    this.txtPrivacy0.text = data;
    this.txtPrivacy1.text = purpose;
    this.txtPrivacy2.text = `${kind}${PERIODS[daysType - 1]}使用${count}次`;
  }
}
