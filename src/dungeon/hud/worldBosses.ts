import { Item } from '../../config/item';
import { splitNum } from '../../config/split';
import { question } from '../../core/Answer';
import { arpgControl, cm, gd } from '../../core/live';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import type { Long } from '../../net/Long';
import { MapModel } from '../../net/modules/MapModel';
import { leaveTomb } from '../../scene/ai/company';
import { HudPage, line, lit, page, title } from '../../ui/HudPage';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { BossHurtRender2 } from '../blood/BossHurtRank';
import { H5CtrlInTaskBase } from './H5CtrlInTaskBase';

/** Before a dead boss is called back from its tomb. */
const askToCall = question<[item: unknown, count: number | undefined, boss: string | undefined]>(1204);

const H5SummonBossSkin = skin('H5SummonBossSkin', {
  ...page,
  parts: { txt_name: title, txt_time: line, btn_go: { ...lit, text: '召唤' } },
  rows: `txt_name
         txt_time
         ~ btn_go`,
});

/** A boss in its tomb, which can be called back before its time. */
export class H5SummonBoss extends withSkin(HudPage, H5SummonBossSkin) {
  private tombId?: Long;

  private get tomb(): { lid: Long; mid: number } | undefined {
    return gd.boss.showBossSummon ? gd.boss.bossSummonData : undefined;
  }
  private get reviveTime(): number {
    const tombs = arpgControl.curInstance?.tombDic as Record<string, number> | undefined;
    return tombs?.[gd.boss.showBossSummon?.toString() ?? ''] ?? 0;
  }

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.summon(), this.btn_go);

    this.hear(gd.player, {
      summoned: () => {
        if (!this.reviveTime) leaveTomb();
      },
      tombNear: this.refr,
      tombLeft: () => (this.btn_go.visible = false),
    });
  }
  override refr(): void {
    this.tombId = this.tomb?.lid;
    this.btn_go.visible = !!this.tomb;
    this.txt_name.text = cm.monster[this.tomb?.mid ?? 0]?.name;
    const end = this.reviveTime;
    this.stopCount();
    this.txt_time.text = '';
    if (DateUtil.leftServerTime(end) <= 0) return;
    const tick = (): void => {
      const left = DateUtil.leftServerTime(end);
      this.txt_time.text = left > 0 ? `复活时间\n${DateUtil.getTimeStrHMS(left)}` : '已复活';
      if (left > 0) return;
      this.stopCount();
      leaveTomb();
    };
    this.countTo(end, tick);
  }

  private summon(): void {
    const row = cm.monster[this.tomb?.mid ?? 0];
    const [itemId = 0, count] = splitNum(row?.summonCost);
    askToCall(() => this.tombId && MapModel.ins().send89(this.tombId), cm.item[itemId]?.[Item.name], count, row?.name);
  }
}

const H5NewWorldBossCtrlSkin = skin('H5NewWorldBossCtrlSkin', {
  ...page,
  parts: {
    txt_rank: { ...line, color: '#F4C566' },
    txt_hurt: line,
    grp_list: {},
    list_rank: { in: 'grp_list', cell: BossHurtRender2, layout: vertical({ gap: 0 }) },
  },
  rows: `txt_rank
         txt_hurt
         grp_list`,
});

/** Who hurt the new world boss most. The tasks make room for it. */
export class H5NewWorldBossCtrl extends withSkin(H5CtrlInTaskBase, H5NewWorldBossCtrlSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.hear(gd.boss, { damageRanks: this.showInfo });
  }

  override refr(): void {
    this.showInfo();
  }
  private showInfo(): void {
    const { worldBossLid, bossHurtRankInfo } = gd.boss;
    if (!worldBossLid) return this.removeSelf();
    this.addSelf();
    const record = bossHurtRankInfo[worldBossLid.toString()];
    const rows = (record?.rankInfos ?? []).filter(one => one !== null).sort((a, b) => a.rank - b.rank);
    this.txt_rank.text = `我的排名：${rows.find(({ rId }) => gd.player.uid?.equals(rId))?.rank ?? 0}`;
    this.txt_hurt.text = Html.numToWan(record?.selfHurt.toNumber() ?? 0);
    this.list_rank.data = rows;
  }
}
