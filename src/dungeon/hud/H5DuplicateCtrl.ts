import type { Cell, Table } from '../../config/cm';
import { rowsOf } from '../../config/cm';
import { named, numbers, setting } from '../../config/setting';
import { splitCosts } from '../../config/split';
import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { goods, HudPage, inColor, line, page, small, title } from '../../ui/HudPage';
import type { CellRecord } from '../../ui/item/CellRecord';
import { BoxUtil } from '../../util/BoxUtil';
import { Html } from '../../util/Html';
import { rewardOfToday } from '../../util/ofToday';

declare module '../../config/cm' {
  interface Cm {
    /** Rewards of the instances that explode with goods, by how long the server is open. */
    boom: Table<{ duplicate: number; showReward?: Cell; showReward1?: Cell; showReward2?: Cell }>;
  }
}
declare module '../../config/rows' {
  interface DuplicateRow {
    tips?: string;
  }
}

const OWNED = 62;
const BOOM = 27;
/** The days of the server on which instances of type 27 announce the second of their three rewards (`boom`): the first before, the third after them. */
const secondReward = setting(15502, named('first day#last day', numbers()));
/** Class of maps that tell nothing of their boss. */
const SILENT = 3;
const CELLS = 3;
const Seen = { fallen: 177, alive: 174 } as const;

const H5DuplicateCtrlSkin = skin('H5DuplicateCtrlSkin', {
  ...page,
  parts: {
    txt_name: title,
    txt_state: line,
    txt_gs: line,
    txt_time: line,
    ...goods(),
    btn_exit: { ...small, text: '离开' },
  },
  rows: `txt_name
         txt_state
         txt_gs
         txt_time
         grp_items
         ~ btn_exit`,
});

/** An instance with a boss: whether it lives, what it may pay, and how long there is. */
export class H5DuplicateCtrl extends withSkin(HudPage, H5DuplicateCtrlSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => (gd.cangbaotu.cbtBossState === 1 ? this.leave() : this.askToLeave()), this.btn_exit);

    this.hear(gd.arpgInst, { owner: this.setinfo, mosterSum: this.setinfo });
    this.hear(gd.cangbaotu, { changed: this.setinfo });
  }

  override refr(): void {
    this.setinfo();
    this.countTo(this.instanceEnd, left => {
      this.txt_time.text = `副本倒计时：${left}`;
    });
  }

  setinfo(): void {
    const { instance } = this;
    this.txt_name.html = instance?.tips || gd.map.config?.name;
    this.txt_time.visible = this.txt_state.visible = this.txt_gs.visible = !!instance;
    if (!instance) return;
    const isOwned = instance.duplicateType === OWNED;
    this.txt_gs.visible = isOwned;
    this.txt_state.visible = gd.map.config?.cls !== SILENT && !isOwned;
    const isDead = gd.cangbaotu.cbtBossState === 1;
    this.btn_exit.setLook(isDead ? 'main' : 'quiet');
    this.txt_state.html = `BOSS状态：${isDead ? inColor('已击杀', Seen.fallen) : inColor('未击杀', Seen.alive)}`;
    const owner = gd.arpgInst.ownerData as { name?: string } | undefined;
    this.txt_gs.html = `归属：${inColor(Html.esc(owner?.name || '无'), 50)}`;
    this.list_items.data = this.rewards(instance).slice(0, CELLS);
  }

  private rewards({ id, duplicateType, showRewards }: { id: number; duplicateType: number; showRewards?: Cell }): CellRecord[] {
    if (duplicateType !== BOOM) return BoxUtil.getBoxList(showRewards ?? '');
    const row = rowsOf(cm.boom).find(({ duplicate }) => duplicate === id);
    const [first = 0, last = 0] = secondReward();
    const { openDay } = gd.serv;
    const list = openDay < first ? row?.showReward : openDay > last ? row?.showReward2 : row?.showReward1;
    return splitCosts(list).map(([itemId, count]) => ({ itemId, count, config: cm.item[itemId] }));
  }
}

/** The same for maps of all kinds: one that is no instance has its name and what it may pay, and is left on foot unless something is played there. */
export class H5MapCtrl extends H5DuplicateCtrl {
  override setinfo(): void {
    super.setinfo();
    const play = cm.mapPlay[gd.map.curMapId];
    this.btn_exit.visible = !!this.instance || !!play;
    if (!this.instance) this.list_items.data = BoxUtil.getItemOrBox(rewardOfToday(play?.showRewards)).slice(0, 2 * CELLS);
  }
}
