import type { Cell } from '../../config/cm';
import { gd, ncm } from '../../core/live';
import type { Subject } from '../../core/Subject';
import type { CheckBox } from '../../engine/Button';
import { PlayModel } from '../../net/modules/PlayModel';
import { RoleModel } from '../../net/modules/RoleModel';
import { WorldGardenModel } from '../../net/modules/WorldGardenModel';
import type { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';

/** What the zone last said of a box, and the news after which it may say something else. */
interface Answer {
  read: () => unknown;
  store: Subject;
  ids: readonly number[];
}
const ON = 1;
const reads = new WeakMap<CheckBox, Answer['read']>();

/** Draws boxes for what is chosen on the page now. */
export function showBoxes(...boxes: CheckBox[]): void {
  for (const box of boxes) box.selected = !!reads.get(box)?.();
}

/** A box whose state is the zone's to say: it stays as it is until the answer comes. */
export function askedBox(page: UIBase, box: CheckBox, ask: (on: boolean) => unknown, { read, store, ids }: Answer): void {
  reads.set(box, read);
  page.listen(box, 'change', on => {
    showBoxes(box);
    ask(Boolean(on));
  });
  const ear = { update: (id: number) => void (ids.includes(id) && showBoxes(box)) };
  store.addObserver(ear);
  page.keep({ dispose: () => store.removeObserver(ear) });
}

/** Reminds of a monster that is back. */
export function reminderBox(page: UIBase, box: CheckBox, monster: () => number | undefined): void {
  const ask = (on: boolean): void => {
    const id = monster();
    if (id) PlayModel.ins().send32(id, Number(on));
  };
  askedBox(page, box, ask, { read: () => gd.boss.getXDBossReliveTip(monster() ?? 0), store: gd.player, ids: [736] });
}
/** Reminds of the boss of a map. */
export function mapReminderBox(page: UIBase, box: CheckBox, map: () => number | undefined): void {
  const ask = (on: boolean): void => {
    const id = map();
    if (id) PlayModel.ins().send14(id, Number(on));
  };
  askedBox(page, box, ask, { read: () => gd.boss.arpgBossSetDic[map() ?? 0] === ON, store: gd.boss, ids: [160] });
}

/** Doubles the rewards of a group of bosses, for those who may. */
export function doubleBox(page: UIBase, box: CheckBox, group: () => number, mayDouble: () => unknown, refusal = '请先激活特权'): void {
  const ask = () => (mayDouble() ? WorldGardenModel.ins().send12(group()) : ncm.err(refusal));
  askedBox(page, box, ask, { read: () => gd.boss.doubleStateArr[group()] === ON, store: gd.boss, ids: [1169] });
}
/** Doubles the rewards of a group of maps, for those who have the attribute. */
export function mapDoubleBox(page: UIBase, box: CheckBox, group: () => number | undefined, privilege: number): void {
  const ask = () => ((gd.player.attribute[privilege] ?? 0) > 0 ? PlayModel.ins().send51(group()) : ncm.err('请先激活特权'));
  askedBox(page, box, ask, { read: () => gd.arpgInst.mpDoubleState?.[group() ?? 0] === ON, store: gd.arpgInst, ids: [1162] });
}

/** Sweeps in place of a fight, once the chosen row allows it. */
export function sweepBox(page: UIBase, box: CheckBox, setting: number, row: () => { sweepCondition?: Cell } | undefined): void {
  const ask = (on: boolean): void => {
    const unmet = Logic.returnCondition(row()?.sweepCondition);
    if (unmet) ncm.err(Logic.getConditionShow(unmet));
    else RoleModel.ins().send23(setting, on, null, -1, -1);
  };
  askedBox(page, box, ask, { read: () => gd.player.settingDic[setting]?.state, store: gd.player, ids: [266] });
}
