import type { Cell } from '../../config/cm';
import { Item } from '../../config/item';
import type { JubaoRow } from '../../config/rows';
import { lists, named, setting, texts } from '../../config/setting';
import { splitNum } from '../../config/split';
import { cm, gd, ncm } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { JubaoModel } from '../../net/modules/JubaoModel';
import { costLine, gainsIn } from '../../ui/growthSlots';
import { UIEffect } from '../../ui/marks';
import { UIBase } from '../../ui/UIBase';
import { showYuan } from '../../ui/yuanButton';
import { DateUtil } from '../../util/DateUtil';
import { gainLines } from '../../util/gains';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { bowlPower } from './JuBaoData';

declare module '../../config/rows' {
  interface JubaoRow {
    attribute?: Cell;
    percentage?: Cell;
  }
}

const RULES = 6039;
/** What the bowl gathers at a time, from which level on. */
const gathered = setting(135311, lists(';', named('level|item#count', texts('|'))));
const MANY = 5;

/** Those in percent stand first. */
const gainsOf = (row: JubaoRow | undefined, color: number): string =>
  row?.attribute ? [gainLines('', row.percentage, color), gainLines(row.attribute, '', color)].filter(Boolean).join('\n') : '';

const gains = gainsIn(286, 14, 302, 274);
const JuBaoPanelSkin = skin('JuBaoPanelSkin', {
  w: 604,
  h: 484,
  parts: {
    img_stage: { source: 'ui:stage', w: 256, h: 300 },
    img_bowl: { source: 'ui:icon:open-treasure-chest:FFF0C4:D08F32', at: [68, 104], w: 120, h: 120 },
    txt_level: { at: [0, 14], w: 256, align: 'center', style: 'heading', stroke: 1.5 },
    txt_reward: { at: [0, 258], w: 256, h: 24, align: 'center', valign: 'middle', stroke: 1.4 },
    img_gains: { source: 'ui:inset', at: [270, 0], w: 334, h: 300 },
    txt_heading: gains.heading,
    txt_note: gains.note,
    txt_gains: gains.rows,
    btn_up: { at: [464, 308], w: 140, h: 44, look: 'next', text: '升 级' },
    img_rule: { source: 'ui:rule', at: [0, 362], w: 604, h: 2 },
    txt_desc: { kind: 'longText', at: [0, 372], w: 300, h: 104, pitch: 21 },
    txt_times: { at: [316, 372], w: 130, h: 44, valign: 'middle' },
    txt_power: { at: [316, 428], w: 130, h: 44, valign: 'middle', color: '#62E06A', text: '聚宝之力已激活' },
    btn_power: { at: [306, 428], w: 146, h: 44, look: 'quiet' },
    txt_cool: { at: [454, 382], w: 150, h: 24, align: 'right', valign: 'middle', color: '#FF7A66' },
    btn_get: { at: [464, 428], w: 140, h: 44, look: 'main' },
  },
});

/** What one gathering brings: that of the highest bracket that the player's level reaches. */
export function rewardAt(level: number): [itemId: number, count: number] {
  const reached = gathered().findLast(([least]) => level >= Number(least)) ?? gathered()[0];
  const [itemId = 0, count = 0] = splitNum(reached?.[1]);
  return [itemId, count];
}

/** Gathers treasures a few times a day; a power that is bought lets the player gather more, and without a pause. */
export class JuBaoPanel extends withSkin(UIBase, JuBaoPanelSkin) {
  private waited = false;

  private get power() {
    return cm.recharge[bowlPower()[0] ?? 0];
  }
  private get timesLeft(): number {
    return Math.max(0, gd.jubao.most - (gd.jubao.count ?? 0));
  }
  /** Seconds until the player can gather again. */
  private get pause(): number {
    const { hasJuBaoPower, juBaoTime } = gd.jubao;
    return hasJuBaoPower || !juBaoTime ? 0 : Math.max(0, DateUtil.leftServerTime(juBaoTime));
  }
  private get gathersMany(): boolean {
    return Boolean(gd.jubao.hasJuBaoPower) && this.timesLeft >= MANY;
  }

  protected override myCreated(): void {
    this.txt_gains.note = this.txt_note;
    this.addAutoEventListener(this.gather, this.btn_get);
    this.addAutoEventListener(() => JubaoModel.ins().send2(), this.btn_up);
    this.addAutoEventListener(() => Logic.toPayByCfg(this.power), this.btn_power);
    this.eachSecond(() => this.showPause());

    this.hear(gd.jubao, { state: this.showState });
    this.hear(gd.angler, { hints: this.showMarks });
  }

  override refr(): void {
    const [itemId, count] = rewardAt(gd.player.level);
    this.txt_reward.text = `每次可获得${count}${cm.item[itemId]?.[Item.name] ?? ''}`;
    this.txt_desc.html = cm.lang[RULES] ?? '';
    showYuan(this.btn_power, this.power?.rmb, '激活');
    this.showState();
  }

  private showState(): void {
    const { cfgId, hasJuBaoPower } = gd.jubao;
    const [now, next] = [cm.jubao[cfgId], cm.jubao[cfgId + 1]];
    this.txt_level.text = `聚宝盆 ${cfgId}级`;
    this.btn_power.visible = !hasJuBaoPower;
    this.txt_power.visible = Boolean(hasJuBaoPower);
    this.txt_times.text = `剩余次数：${this.timesLeft}/${gd.jubao.most}`;
    this.txt_times.color = this.timesLeft === 0 ? ink.bad : ink.good;
    this.btn_get.label = this.gathersMany ? '聚宝五次' : '聚 宝';
    this.txt_gains.tellStep(gainsOf(now, ink.plain), next?.attribute ? gainsOf(next, ink.good) : undefined);
    this.btn_up.visible = Boolean(next?.attribute);
    const cost = next?.upgrade;
    this.addUseConsumption(costLine(cost, { priceOnly: true }), 270, 314);
    this.showPause();
    this.showMarks();
  }
  private showPause(): void {
    const { pause, waited } = this;
    this.waited = pause > 0;
    this.txt_cool.text = pause ? `冷却时间：${DateUtil.getTimeStrHMS(pause)}` : '';
    if (waited && !pause) gd.angler.checkJuBaoHit();
  }
  private showMarks(): void {
    this.updateUIEff(this.btn_up, gd.angler.jubaoUp ? UIEffect.BUTTON_EFF_RED : null);
    this.updateUIEff(this.btn_get, gd.angler.jubaoHint ? UIEffect.BUTTON_EFF_RED : null);
  }

  private gather(): void {
    if (this.pause) ncm.err('还在冷却中...');
    else JubaoModel.ins().send1(this.gathersMany ? MANY : 1);
  }
}
