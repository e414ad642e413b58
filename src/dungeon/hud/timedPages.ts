import { instancePage } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { goods, green, HudPage, leaveBattle, line, lit, page, seconds, small, title } from '../../ui/HudPage';
import { helpKey } from '../../ui/help';
import { BoxUtil } from '../../util/BoxUtil';
import { CommonUtils } from '../../util/CommonUtils';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { Lang } from '../../util/Lang';
import { godTower } from '../doors';

const H5DuplicateSkin = skin('H5DuplicateSkin', {
  ...page,
  parts: { txt_time: line, txt_boss: line, txt_desc: { ...line, color: '#9AA7A3' }, btn_exit: { ...small, text: '离开' } },
  rows: `txt_time
         txt_boss
         txt_desc
         ~ btn_exit`,
});

/** Six bosses in a time. */
export class H5Duplicate extends withSkin(HudPage, H5DuplicateSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.askToLeave(), this.btn_exit);
    this.hear(gd.arpgInst, { duration: this.showTime });
  }

  override refr(): void {
    this.txt_desc.html = Lang.getId(8701);
    this.showTime();
  }
  private showTime(): void {
    const record = gd.arpgInst.duplicateTime;
    this.txt_time.visible = this.txt_boss.visible = !!record;
    if (!record) return;
    this.txt_boss.text = `剩余BOSS：${record.mnum}/6`;
    this.countTo(record.end, left => {
      this.txt_time.text = `副本倒计时：${left}`;
    });
  }
}
const H5GodTowerCtrlSkin = skin('H5GodTowerCtrlSkin', {
  ...page,
  parts: { txt_title: title, txt_time: line, btn_return: { ...small, text: '退出副本', w: 120 } },
  rows: `txt_title
         txt_time
         ~ btn_return`,
});

/** A floor of the god tower, until it is won or the time is up. */
export class H5GodTowerCtrl extends withSkin(HudPage, H5GodTowerCtrlSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => (gd.godTower.dupWin ? this.leave() : this.askToLeave()), this.btn_return);

    this.hear(gd.godTower, { won: this.showEnd });
  }
  override refr(): void {
    godTower.close();
    this.txt_title.html = this.instance?.tips;
    if (gd.godTower.dupWin !== undefined) return this.showEnd();
    this.countTo(this.instanceEnd, left => {
      this.txt_time.text = `倒计时：${left}秒`;
    });
  }
  private showEnd(): void {
    this.stopCount();
    const hasWon = !!gd.godTower.dupWin;
    this.txt_time.text = hasWon ? '挑战成功' : '挑战失败:已超时';
    this.btn_return.label = hasWon ? '退出领奖' : '退出副本';
    this.btn_return.setLook(hasWon ? 'main' : 'quiet');
  }
}

const TIME_ITEM = 8244;
const H5ChuanLingTaCtrlSkin = skin('H5ChuanLingTaCtrlSkin', {
  ...page,
  parts: {
    txt_caption: { ...line, w: 80, text: '剩余时间' },
    txt_time: { ...title, w: 100 },
    btn_add: { ...lit, text: '增加时间', w: 120 },
  },
  rows: `txt_caption txt_time
         ~ btn_add`,
});

/** An instance in which the character hunts on its own, as long as its time lasts. */
export class H5ChuanLingTaCtrl extends withSkin(HudPage, H5ChuanLingTaCtrlSkin) {
  private readonly openedAt = seconds();

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => CommonUtils.quickGetItem(TIME_ITEM), this.btn_add);

    this.hear(gd.arpgInst, { time: this.restart });
  }
  override refr(): void {
    this.restart();
  }
  private restart(): void {
    const [given = 0] = instancePage.toldTo(this);
    this.btn_add.visible = !given;
    const left = given ? Math.max(0, given - (seconds() - this.openedAt)) : gd.arpgInst.dreamlandTime;
    this.txt_time.text = DateUtil.getTimeStrHMS(left);
    if (left > 0) this.countTo(seconds() + left, text => (this.txt_time.text = text));
    else this.stopCount();
  }
}

const FEAST = 55;
const H5PigGiftCtrlSkin = skin('H5PigGiftCtrlSkin', {
  ...page,
  parts: {
    txt_time: line,
    txt_monster: line,
    ...goods(),
    img_help: helpKey,
    btn_exit: { ...small, text: '离开' },
  },
  rows: `txt_time
         txt_monster
         grp_items
         img_help ~ btn_exit`,
});

/** Creatures that carry gifts, in an instance or on a map of their own. */
export class H5PigGiftCtrl extends withSkin(HudPage, H5PigGiftCtrlSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.askToLeave(leaveBattle), this.btn_exit);
    this.addAutoEventListener(() => this.explain(this.instance ? 1015 : 1169), this.img_help);

    this.hear(gd.arpgInst, { mosterSum: (data: unknown) => this.showLeft(Number(data)) });
  }
  override refr(): void {
    const play = cm.mapPlay[gd.map.curMapId];
    this.countTo(play ? this.activityEnd(FEAST) : this.instanceEnd, left => {
      this.txt_time.text = `结束倒计时：${left}`;
    });
    this.list_items.data = BoxUtil.getBoxList((play ?? this.instance)?.showRewards ?? '');
    this.showLeft(gd.arpgInst.mosterSum);
  }
  private showLeft(count: number): void {
    this.txt_monster.html = `剩余怪物：${green(count)}只`;
  }
}

const H5WeeklyBossCtrlSkin = skin('H5WeeklyBossCtrlSkin', { ...page, parts: { txt_time: line }, rows: 'txt_time' });

/** The boss of the week. */
export class H5WeeklyBossCtrl extends withSkin(HudPage, H5WeeklyBossCtrlSkin) {
  override refr(): void {
    const end = this.instanceEnd;
    const tell = (): void => {
      this.txt_time.text = `结束倒计时：${DateUtil.getTimeLeft1(Math.max(0, Math.floor(end - seconds())))}`;
    };
    tell();
    if (end > seconds()) this.countTo(end, tell);
  }
}

const CAREERS = ['战士', '法师', '道士'];
const H5KFWorldWorldCtrlSkin = skin('H5KFWorldWorldCtrlSkin', {
  ...page,
  parts: { txt_zhiye: line, txt_time: line, txt_now: line, txt_best: line },
  rows: `txt_zhiye
         txt_time
         txt_now
         txt_best`,
});

/** The world boss between servers, and what the player did to it. */
export class H5KFWorldWorldCtrl extends withSkin(HudPage, H5KFWorldWorldCtrlSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.player, { damage: this.showDamage, worldBossInfo: this.refr });
  }

  override refr(): void {
    const career = CAREERS[(gd.arpgInst.worldBossZhiye ?? 0) - 1];
    this.txt_zhiye.visible = career !== undefined;
    this.txt_zhiye.text = `本期boss职业：${career}`;
    this.showDamage();
    this.countTo(this.instanceEnd, left => {
      this.txt_time.text = `副本倒计时：${left}`;
    });
  }
  private showDamage(): void {
    const { nowWorldBossAllDamage: now, todayWorldBossAllDamage: best } = gd.arpgInst;
    const shown = (damage: typeof now) => green(Html.numToWan(Number(damage ?? 0)));
    this.txt_now.html = `本轮伤害:${shown(now)}`;
    this.txt_best.html = `本期最高伤害:${shown(best)}`;
  }
  override dispose(): void {
    gd.arpgInst.nowWorldBossAllDamage = undefined;
    super.dispose();
  }
}
