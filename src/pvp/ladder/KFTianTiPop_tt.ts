import { number, setting } from '../../config/setting';
import { splitNum } from '../../config/split';
import { agreed } from '../../core/Answer';
import { bounded } from '../../core/bounded';
import { CallBack3 } from '../../core/callbacks';
import { worldGarden } from '../../core/doors';
import { alerts, cm, gd } from '../../core/live';
import { present } from '../../core/present';
import { js_gameVars } from '../../core/settings';
import type { Image } from '../../engine/Image';
import { addresses } from '../../engine/resources';
import { type Part, skin, withSkin } from '../../engine/skin';
import { ease, tween } from '../../engine/tween';
import { CrosstiantiModel } from '../../net/modules/CrosstiantiModel';
import type { In } from '../../net/records';
import { StandingFigure } from '../../ui/figures/StandingFigure';
import { helpKey, offerHelp } from '../../ui/help';
import { UIEffect } from '../../ui/marks';
import { UIBase } from '../../ui/UIBase';
import { met, plain } from '../../ui/words';
import { DateUtil } from '../../util/DateUtil';
import { ladderRewards } from '../doors';
import { winRate } from './alerts';
import { tiersOf } from './tiers';

const MOST_STARS = 20;
const HALF = { w: 210, h: 256 } as const;
const RIGHT = 432 - HALF.w;
/** How far down its feet stand, and how large it is: as the painted opponents. */
const [FEET, SIZE] = [0.96, 0.76];
const person = { at: [20, 40], w: 170, h: 206 } as const;
const words = (x: number, y: number, size = 15) => ({ at: [x, y], w: HALF.w, size, align: 'center' }) as const satisfies Part;
const fact = (x: number, y: number, w: number) => ({ at: [x, y], w, size: 15 }) as const satisfies Part;

const KFTianTiPopSkin = skin('KFTianTiPopSkin', {
  w: 432,
  h: 484,
  parts: {
    img_stage: { source: 'ui:stage', ...HALF, touch: false },
    img_my: { ...person, touch: false },
    group_my: { ...person, touch: false },
    img_tw: { at: [8, 8], w: 44, h: 44 },
    img_lv: { at: [158, 8], w: 44, h: 44 },
    group_star: { at: [0, 226], w: HALF.w, h: 26, touch: false },
    star: { kind: 'label', in: 'group_star', w: HALF.w, size: 20, color: '#F4C566', stroke: 1.5, align: 'center' },
    group_wz: { at: [0, 226], w: HALF.w, h: 26, touch: false },
    txt_starNum: { in: 'group_wz', w: HALF.w, size: 18, font: 'title', color: '#F4C566', stroke: 1.5, align: 'center' },
    txt_my_name: { ...words(0, 262, 17), color: '#F4EAD3' },
    txt_my_union: words(0, 286),
    txt_my_dw: words(0, 308),
    txt_my_lv: words(0, 330),

    img_other: { source: 'ui:stage', at: [RIGHT, 0], ...HALF, touch: false },
    lab_wait: { ...words(RIGHT, 296, 17), text: '等待对手', color: '#9AA7A3' },
    rect_mask: { kind: 'rect', at: [RIGHT + 2, 2], w: HALF.w - 4, h: HALF.h - 4 },
    group_change: { at: [RIGHT, 0], ...HALF, visible: false, touch: false },
    img_1: { ...person, in: 'group_change' },
    img_2: { ...person, in: 'group_change' },
    group_enemy: { at: [RIGHT, 0], w: HALF.w, h: 352, visible: false, touch: false },
    img_enemy1: { ...person, in: 'group_enemy' },
    txt_enemy_name: { ...words(0, 262, 17), color: '#FF8F7A', in: 'group_enemy' },
    txt_enemy_union: { ...words(0, 286), in: 'group_enemy' },
    txt_enemy_dw: { ...words(0, 308), in: 'group_enemy' },
    txt_enemy_lv: { ...words(0, 330), in: 'group_enemy' },

    img_facts: { source: 'ui:inset', at: [0, 356], w: 432, h: 68 },
    txt_tw: fact(14, 366, 120),
    txt_sc: fact(140, 366, 90),
    txt_cj: fact(236, 366, 90),
    txt_cs: fact(14, 394, 160),
    txt_times: { ...fact(180, 394, 196), style: 'dim' },
    btn_add: { look: 'plus', at: [386, 373] },
    btn_desc: { ...helpKey, at: [386, 6] },
    txt_link: { kind: 'button', text: '排行', look: 'quiet', at: [0, 436], w: 86 },
    btn_fight: { text: '开始匹配', look: 'main', at: [272, 436], w: 160 },
  },
});
const RULES = 1023;
/** The row of `duplicate` in which the matches of the ladder between servers are played. */
const instance = setting(42404, number());
/** Purchases of a day and their price, until the instance says it. */
const OFFER = [6, 200] as const;

/** The roll of candidates: how far a picture slides and for how long, and the pause before the fight. */
const Roll = { way: 264, ms: 400, pause: 1000 } as const;
type Fighter = NonNullable<In<206004>['targetList'][number]>;

const portrait = (career: number, sex: number): string => `KFbg_career_${career}_${sex}`;
const server = (name = ''): string => `区服：${name}`;

/** The ladder between servers: an opponent is drawn like a lot, and the fight begins. */
export class KFTianTiPop_tt extends withSkin(UIBase, KFTianTiPopSkin) {
  protected override myCreated(): void {
    new StandingFigure(this.group_my, person.w / 2, person.h * FEET, SIZE).showAdorned();
    this.group_change.mask = this.rect_mask;
    this.addAutoEventListener(() => CrosstiantiModel.ins().send3(), this.btn_fight);
    this.addAutoEventListener(() => this.buy(), this.btn_add);
    this.addAutoEventListener(() => ladderRewards.open(), this.txt_link);
    offerHelp(this, this.btn_desc, RULES);
    this.every(1000, () => this.showRecovery());
    CrosstiantiModel.ins().send1();

    this.hear(gd.tianti, {
      ladder: () => {
        if (!gd.tianti.tweening) this.showInfo();
      },
      match: this.draw,
    });
    this.hear(gd.angler, { hints: this.showMatch });
  }
  override refr(): void {
    this.showInfo();
    this.showMatch();
  }

  private get instance() {
    return cm.duplicate[instance()];
  }

  private showInfo(): void {
    const { tiantiInfo: info, tier } = gd.tianti;
    if (!info) return;
    const { career, sex, roleName } = gd.player;
    const picture = portrait(career, sex);
    const isOwn = !!addresses.of(picture); // else the character itself stands there
    this.img_my.source = isOwn ? picture : null;
    this.group_my.visible = !isOwn;
    this.txt_my_name.text = roleName;
    this.txt_my_union.text = server(js_gameVars.serverName);
    this.txt_my_dw.text = this.txt_tw.text = tier?.name;
    this.txt_my_lv.text = `胜率：${winRate(info, 100)}%`;
    this.img_tw.source = tier ? `wz_i${tier.group}` : null;
    const isStarred = !!tier?.order;
    this.img_lv.source = isStarred ? `wz_p${tier.order}` : null;
    this.group_star.visible = isStarred;
    this.group_wz.visible = !isStarred;
    this.star.text = '★'.repeat(bounded(info.star, MOST_STARS));
    this.txt_starNum.text = `x${info.star}`;
    this.txt_sc.text = `胜场 ${info.sucCount}`;
    this.txt_cj.text = `参加 ${info.attendCount}`;
    const [, most = 0] = splitNum(this.instance?.limitTimes);
    this.txt_cs.html = `${plain('剩余场次 ')}${met(`${info.leftCount} / ${most}`, info.leftCount > 0)}`;
    this.showRecovery();
    this.group_enemy.visible = false;
    this.lab_wait.visible = true;
  }
  private showRecovery(): void {
    const left = DateUtil.leftServerTime(gd.tianti.recoversAt);
    this.txt_times.html = left > 0 ? met(`${DateUtil.getTimeStrHMS(left)}后恢复一次`, true) : '';
  }
  /** The button is lit while there are attempts; the zone refuses whoever has none. */
  private showMatch(): void {
    const canFight = gd.angler.tianti_times === 1;
    this.btn_fight.filter = canFight ? null : 'grey';
    this.updateUIEff(this.btn_fight, canFight ? UIEffect.BUTTON_EFF_RED : null);
  }

  private buy(): void {
    const [most = OFFER[0], price = OFFER[1]] = splitNum(this.instance?.buyTimes);
    const bought = gd.tianti.tiantiInfo?.hasBuyCount ?? 0;
    const answer = new CallBack3(choice => void (agreed(choice) && CrosstiantiModel.ins().send5()));
    const question = `确认花费${met(price, true)}灵符购买1次王者争霸次数吗？\n 今日已购买次数：${bought}/${most}`;
    alerts.showAlert(question, '提示', ['取 消', '确 认'], answer);
  }

  /** Begins to draw the opponent. Until the fight begins nothing can be pressed, and no window closes. */
  private draw(): void {
    const { tianti } = gd;
    tianti.tweening = true;
    this.touchChildren = false;
    this.group_change.visible = this.group_enemy.visible = true;
    this.img_enemy1.visible = this.lab_wait.visible = false;
    this.img_1.source = portrait(1, 2);
    this.roll(present(tianti.matchInfo?.targetList ?? []), this.img_1, this.img_2);
  }
  /** One candidate pushes the other out; the last one stays. */
  private roll([next, ...others]: readonly Fighter[], leaves: Image, comes: Image): void {
    if (!next) return this.meet(leaves);
    comes.source = portrait(next.targetCareer, next.targetSex);
    this.txt_enemy_name.text = next.targetName;
    this.txt_enemy_union.text = server(next.serverName);
    this.txt_enemy_dw.text = tiersOf(true)[next.targetRange]?.name;
    this.txt_enemy_lv.text = `胜率：${next.sucRate}%`;
    const [x] = person.at;
    leaves.x = x;
    comes.x = x + Roll.way;
    tween(leaves).to({ x: x - Roll.way }, Roll.ms, ease.quint.inOut);
    tween(comes)
      .to({ x }, Roll.ms, ease.quint.inOut)
      .call(() => this.roll(others, comes, leaves));
  }
  private meet(opponent: Image): void {
    this.img_enemy1.source = opponent.source;
    this.img_enemy1.visible = true;
    this.group_change.visible = false;
    this.after(Roll.pause, () => {
      this.touchChildren = true;
      gd.tianti.enterMatch();
      gd.tianti.tweening = false;
      worldGarden.close();
    });
  }

  override dispose(): void {
    gd.tianti.tweening = false;
    super.dispose();
  }
}
