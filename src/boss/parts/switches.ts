import type { Cell } from '../../config/cm';
import { gd, ncm } from '../../core/live';
import type { CheckBox } from '../../engine/Button';
import { PlayModel } from '../../net/modules/PlayModel';
import { RoleModel } from '../../net/modules/RoleModel';
import { WorldGardenModel } from '../../net/modules/WorldGardenModel';
import type { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';

const ON = 1;
/** What the zone last said of each box. */
const reads = new WeakMap<CheckBox, () => unknown>();

/** Draws boxes for what is chosen on the page now. */
export function showBoxes(...boxes: CheckBox[]): void {
  for (const box of boxes) box.selected = !!reads.get(box)?.();
}

/** A box whose state is the zone's to say: it stays as it is until the answer comes. Gives what the page does then. */
export function askedBox(page: UIBase, box: CheckBox, ask: (on: boolean) => unknown, read: () => unknown): () => void {
  reads.set(box, read);
  page.listen(box, 'change', on => {
    showBoxes(box);
    ask(Boolean(on));
  });
  return () => showBoxes(box);
}

/** Reminds of a monster that is back. */
export function reminderBox(page: UIBase, box: CheckBox, monster: () => number | undefined): void {
  const ask = (on: boolean): void => {
    const id = monster();
    if (id) PlayModel.ins().send32(id, Number(on));
  };
  page.hear(gd.player, { reminders: askedBox(page, box, ask, () => gd.boss.getXDBossReliveTip(monster() ?? 0)) });
}
/** Reminds of the boss of a map. */
export function mapReminderBox(page: UIBase, box: CheckBox, map: () => number | undefined): void {
  const ask = (on: boolean): void => {
    const id = map();
    if (id) PlayModel.ins().send14(id, Number(on));
  };
  page.hear(gd.boss, { settings: askedBox(page, box, ask, () => gd.boss.arpgBossSetDic[map() ?? 0] === ON) });
}

/** Doubles the rewards of a group of bosses, for those who may. */
export function doubleBox(page: UIBase, box: CheckBox, group: () => number, mayDouble: () => unknown, refusal = '请先激活特权'): void {
  const ask = () => (mayDouble() ? WorldGardenModel.ins().send12(group()) : ncm.err(refusal));
  page.hear(gd.boss, { doubled: askedBox(page, box, ask, () => gd.boss.doubleStateArr[group()] === ON) });
}
/** Doubles the rewards of a group of maps, for those who have the attribute. */
export function mapDoubleBox(page: UIBase, box: CheckBox, group: () => number | undefined, privilege: number): void {
  const ask = () => ((gd.player.attribute[privilege] ?? 0) > 0 ? PlayModel.ins().send51(group()) : ncm.err('请先激活特权'));
  page.hear(gd.arpgInst, { doubled: askedBox(page, box, ask, () => gd.arpgInst.mpDoubleState?.[group() ?? 0] === ON) });
}

/** Sweeps in place of a fight, once the chosen row allows it. */
export function sweepBox(page: UIBase, box: CheckBox, setting: number, row: () => { sweepCondition?: Cell } | undefined): void {
  const ask = (on: boolean): void => {
    const unmet = Logic.returnCondition(row()?.sweepCondition);
    if (unmet) ncm.err(Logic.getConditionShow(unmet));
    else RoleModel.ins().send23(setting, on, null, -1, -1);
  };
  page.hear(gd.player, { setting: askedBox(page, box, ask, () => gd.player.settingDic[setting]?.state) });
}
