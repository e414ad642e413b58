/** What a role has and does beside walking and fighting: its bag and money, what it wears and eats, and its first tasks. */
import { BLADE, FERRY, HOST, PLACES, SOUP, STORY, WOLF } from './content.mjs';

/** The item that stands for money; the home screen shows how much there is of it. */
export const MONEY = 2;
const CELLS = 40;
const UNDER_WAY = 1;
const DONE = 2;
let lastEntry = 1_000_000;

const begin = task => task && { taskId: task.id, state: UNDER_WAY, goalDataList: [{ goalId: task.goals, curCount: 0 }] };
export const newcomer = () => ({ bag: [], money: 100, worn: {}, task: begin(STORY[0]) });

/** All of it, when the role enters the game. */
export function enters({ role: { bag, money, worn, task }, tell }) {
  const coinList = [{ itemId: MONEY, count: money }];
  tell(10002, { emptyGridCount: CELLS - bag.length, maxGridCount: CELLS, coinList, itemList: bag });
  tell(13001, { equipList: Object.values(worn) });
  tell(102003, { mainTaskData: task });
}

/** Money comes and goes; the client is told how much there is now. */
export function pay({ role, tell }, sum) {
  role.money += sum;
  tell(10003, { action: 1, coinList: [{ itemId: MONEY, count: role.money }] });
}

/** Whether the bag has a free cell. If not, the player reads why nothing happens. */
export function hasRoom({ role: { bag }, tell }) {
  if (bag.length < CELLS) return true;
  tell(7002, '背包已满');
  return false;
}

/** Puts something into the first free cell of the bag; false when there is none. */
export function give(me, itemId, count = 1) {
  if (!hasRoom(me)) return false;
  const { bag } = me.role;
  let gridIndex = 0;
  while (bag.some(entry => entry.gridIndex === gridIndex)) gridIndex++;
  const entry = { lid: ++lastEntry, itemId, count, gridIndex };
  bag.push(entry);
  me.tell(10003, { action: 1, itemList: [entry] });
  return true;
}

/** Takes an entry out of the bag; 422 says that the player needn't hear of it. */
function take({ role: { bag }, tell }, lid, action) {
  const at = bag.findIndex(entry => entry.lid === lid);
  if (at < 0) return undefined;
  tell(10003, { action, removedIdList: [lid] });
  return bag.splice(at, 1)[0];
}

/** A slot holds something else now: its owner hears what, all others how it looks. */
function wear(me, slot, entry) {
  const { role } = me;
  const before = role.worn[slot];
  if (entry) role.worn[slot] = { index: slot, lid: entry.lid, itemId: entry.itemId };
  else delete role.worn[slot];
  role.performerEquipBean = Object.values(role.worn).map(({ index, itemId }) => ({ equipIndex: index, itemId }));
  me.tell(13005, { equipChange: [{ equipIndex: slot, changeEquip: role.worn[slot] }] });
  me.tellAll(67016, { lid: role.lid, equip: { equipIndex: slot, itemId: entry?.itemId } });
  if (before) give(me, before.itemId);
}

/** The wolf is dead: whoever hunts it can go back. */
export function slain({ role: { task }, tell }, monster) {
  if (monster.mid !== WOLF || task?.state !== UNDER_WAY) return;
  task.goalDataList[0].curCount = 1;
  task.state = DONE;
  tell(102001, task);
}

export const answers = {
  13017(me, slot, lid) {
    const entry = me.role.bag.find(one => one.lid === lid);
    if (entry?.itemId === BLADE.id && slot === BLADE.slot) wear(me, slot, take(me, lid, 422));
  },
  13003: (me, slot) => me.role.worn[slot] && me.role.bag.length < CELLS && wear(me, slot),
  10004(me, count, _itemId, lid) {
    const { role } = me;
    const entry = role.bag.find(one => one.lid === lid);
    if (entry?.itemId !== SOUP || count < 1 || count > entry.count) return;
    entry.count -= count;
    if (entry.count) me.tell(10003, { action: 1, itemList: [entry] });
    else take(me, lid, 1);
    role.hp = role.maxHp;
    me.tellAll(69004, { lid: role.lid, hp: role.hp, mp: role.mp });
  },

  // The way of a task: to its goal (0), or to the host who gives and takes it. Then the task is handed in, and the next one begins.
  102004({ role, tellAll, place }, _id, where) {
    if (place.map !== FERRY) return;
    const { x, y } = PLACES[where ? HOST : WOLF];
    Object.assign(role, { x: x - 1, y: y + 1 });
    tellAll(67011, { lid: role.lid, x: role.x, y: role.y });
  },
  102002(me, id) {
    const { role } = me;
    if (role.task?.taskId !== id || role.task.state !== DONE) return;
    give(me, SOUP, 2);
    role.task = begin(STORY[STORY.findIndex(task => task.id === id) + 1]);
    me.tell(102001, role.task ?? { taskId: -1 });
  },
};
