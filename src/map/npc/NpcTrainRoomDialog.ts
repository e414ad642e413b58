import type { Cell, Table } from '../../config/cm';
import type { DeliverRow } from '../../config/rows';
import { numbers, setting } from '../../config/setting';
import { splitNum, splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import { TaskState } from '../../core/tasks';
import { skin, withSkin } from '../../engine/skin';
import type { NpcRow } from '../../scene/rows';
import { Lang } from '../../util/Lang';
import { Logic } from '../../util/Logic';
import { Answer, NpcDialogItem } from './NpcDialogItem';
import { answer, NpcPanel, panelSkin, remark, WIDTH } from './NpcPanel';

/** The training rooms of which their keeper tells what they give at the player's level. */
const rooms = setting(990105, numbers());
/** The items with which these rooms are paid; the keeper tells how many the player has. */
const coins = setting(990106, numbers());

declare module '../../config/cm' {
  interface Cm {
    /** Training rooms: what they give by level, "level#…#experience|…". */
    liangongfang: Table<{ pointXp: Cell }>;
  }
}

const FIRST_VISIT = 23;
const LEAVE = '退  出';
const BACK = '返  回';

/** A room: where it leads, with its caption and a remark. */
interface Room {
  place: DeliverRow;
  infor: string;
}

const PLATE = answer(WIDTH, 64);
const NpcTrainRoomBtnSkin = skin('NpcTrainRoomBtnSkin', { ...PLATE, parts: { ...PLATE.parts, txt_desc: remark } });

class NpcTrainRoomBtn extends withSkin(NpcDialogItem<Room>, NpcTrainRoomBtnSkin) {
  protected override dataChanged(): void {
    if (!this.row) return;
    const { place, infor } = this.row;
    const [caption = '', words = ''] = splitText(infor);
    this.say(caption);
    this.filter = Logic.checkCondition(place.condition) ? null : 'grey';
    this.txt_desc.text = words;
  }
  protected override touchevt(): void {
    if (this.row) Logic.deliverToFindNpc(this.row.place.id);
  }
}

const NpcTrainRoomDialogSkin = panelSkin('NpcTrainRoomDialogSkin', ['scro_deliver', 'grp_links'], {
  scro_deliver: {},
  list_deliver: { in: 'scro_deliver', cell: NpcTrainRoomBtn },
  grp_links: { w: WIDTH, h: 98 },
});

/** Sends the player into a training room, and tells what the rooms give. */
export class NpcTrainRoomDialog extends withSkin(NpcPanel, NpcTrainRoomDialogSkin) {
  protected override readonly hasLeave = true;
  private readonly btn1 = new Answer(true);
  private readonly btn2 = new Answer();

  protected override initBase(): void {
    super.initBase();
    this.hear(gd.bag, { money: this.showDesc });
    this.list_deliver.selectable = false;
    this.grp_links.addChild(this.btn2).on('tap', () => this.showPage(true));
    this.grp_links.addChild(this.btn1).on('tap', () => (this.btn1.data === BACK ? this.showPage(false) : this.closeUI()));
    this.btn1.y = 52;
    this.btn2.data = '查看练功房规则';
  }

  protected override offer(npc: NpcRow): void {
    const task = gd.task.currentMainTask;
    if (task?.id === FIRST_VISIT && task.state === TaskState.Accepted) gd.task.pointOut(task);
    const captions = splitText(npc.button, '&');
    this.list_deliver.data = splitNum(npc.deliver).flatMap((id, i): Room[] => {
      const place = cm.deliver[id];
      return place ? [{ place, infor: captions[i] ?? '' }] : [];
    });
    this.showPage(false);
  }

  /** The rooms, or their rules. */
  private showPage(rules: boolean): void {
    this.btn1.data = rules ? BACK : LEAVE;
    this.btn2.visible = !rules;
    this.showDesc();
  }

  /** The NPC's words for the rooms stand before those for the rules. */
  private showDesc(): void {
    const [rooms = '', rules = ''] = splitText(this.npcCfg.depiction, '&');
    this.txt_desc.html = this.btn2.visible ? this.showCoinAndExp(rooms) : rules;
  }

  /** Fills a text with what each room gives at the player's level, and with the coins in the bag. */
  showCoinAndExp(text: string): string {
    const held = coins().map(coin => gd.bag.getCount(coin, true));
    return Lang.get(text, ...rooms().map(experienceIn), ...held);
  }
}

/** What a room gives at the player's level. Its steps are sorted by their lowest level. */
export function experienceIn(room: number): number {
  let experience = 0;
  for (const step of splitText(cm.liangongfang[room]?.pointXp, '|')) {
    const [level = 0, , given = 0] = splitNum(step);
    if (level > gd.player.level) break;
    experience = given;
  }
  return experience;
}
