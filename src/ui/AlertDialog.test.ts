import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { CallBack3 } from '../core/callbacks';
import { gd } from '../core/live';
import type { DisplayObject } from '../engine/DisplayObject';
import { AlertDialog, AlertDlgManager, alertState } from './AlertDialog';
import { testWindows } from './testWindows';

const tipsBox = {
  5: { title: '转职', text: '是否由{0}转为{1}？', buttons: '取消#确定', select: '今日不再提示' },
  6: { text: '背包已满', buttons: '知道了', cost: 0 },
  7: { text: '是否重铸？', cost: '2#30' },
};

let world: ReturnType<typeof testWindows>;
let answers: unknown[];
beforeEach(() => {
  world = testWindows({ tipsBox, item: { 2: { 2: '元宝' } }, duplicate: { 1: { id: 1, mapId: 500 } } });
  answers = [];
});
afterEach(() => {
  world.close();
  alertState.dinghaoing = false;
});

const answer = () => new CallBack3((...given: unknown[]) => void answers.push(...given));
const ask = (...parameters: Parameters<typeof AlertDialog.showAlert>) => {
  const dialog = AlertDialog.showAlert(...parameters);
  world.pass();
  return dialog!;
};
const wordsOf = ({ txt_text }: AlertDialog) => txt_text.lines.map(line => line.pieces.map(piece => piece.text).join('')).join('/');

test.each([
  ['btn_agree', false, [AlertDialog.AGREE]],
  ['btn_agree', true, [AlertDialog.AGREE_SELECT]],
  ['btn_cancel', false, [AlertDialog.CANCEL]],
  ['btn_cancel', true, [AlertDialog.CANCEL_SELECT]],
  ['btn_close', false, []],
  ['btn_close', true, [AlertDialog.CLOSE_SELECT]],
] as const)('a question answers %s, ticked %s, with %j', (button, ticked, expected) => {
  const dialog = ask('真的吗？', '提示', ['取消', '确定'], answer(), { showClose: true, showselect: true });
  if (ticked) world.tap(dialog.check_select);
  world.tap(dialog[button] as DisplayObject);
  expect([answers, dialog.disposed]).toEqual([expected, true]);
});

test.each([
  ['closes one that can be closed', true, false, true],
  ['closes one without a cross', false, false, true],
  ['leaves one that asked for it', true, true, false],
])('a tap beside the question %s', (_, closable, stays, closes) => {
  const dialog = ask('真的吗？', '', undefined, answer(), { showClose: closable, offRect: stays });
  world.stage.touches.tap(10, 10);
  expect([dialog.disposed, answers]).toEqual([closes, []]);
});

test.each([
  [5, ['战士', '法师'], '是否由战士转为法师？', ['取消', '确定'], true],
  [6, null, '背包已满', ['知道了'], false],
  [7, null, '是否重铸？/消耗：元宝×30', ['取消', '确定'], false],
])('the configured question %s', (id, args, text, buttons, tick) => {
  const dialog = AlertDialog.showAlertById(id, null, args)!;
  world.pass();
  const labels = [dialog.btn_cancel, dialog.btn_agree].filter(button => button.visible).map(button => button.label);
  expect([wordsOf(dialog), labels, dialog.check_select.visible]).toEqual([text, buttons, tick]);
});

const words: [about: string, id: number, args: unknown[], text: string | undefined, answers: unknown[]][] = [
  ['what costs nothing is done', 70, [], undefined, [AlertDialog.AGREE]],
  ['what leads elsewhere is passed by', 81, [], undefined, [AlertDialog.CANCEL]],
  ['an offer is not made', 216, [], undefined, []],
  ['what costs something is asked in general', 204, [30], '确定要这样做吗？/消耗：元宝×30', []],
];
test.each(words)('without words for it, %s', (_, id, args, text, given) => {
  const told = vi.spyOn(console, 'error').mockImplementation(() => {});
  const dialog = AlertDialog.showAlertById(id, answer(), args, 0, '2#30');
  world.pass();
  expect([dialog && wordsOf(dialog), answers]).toEqual([text, given]);
  expect(told).toHaveBeenCalledWith(`the table tipsBox has no question ${id}`);
  told.mockRestore();
  dialog?.closeUI();
});

test.each([
  ['that is counted is asked about', { 1: 3 }, 0, '确定要这样做吗？'],
  ['that is won can be left', { 1: 3 }, 1, undefined],
  ['that is always open can be left', {}, 0, undefined],
])('without words for it, a visit %s', (_, counted, fallen, text) => {
  const told = vi.spyOn(console, 'error').mockImplementation(() => {});
  Object.assign(gd.arpgInst, { cfgId: 1, dupstate: 1 });
  Object.assign(gd.boss, { dupTolCountData: counted });
  gd.map.curMapId = 500;
  gd.cangbaotu.cbtBossState = fallen;
  const dialog = AlertDialog.showAlertById(70, answer());
  world.pass();
  expect([dialog && wordsOf(dialog), answers]).toEqual(text ? [text, []] : [undefined, [AlertDialog.AGREE]]);
  told.mockRestore();
});

test('all open questions can be closed at once, without an answer', () => {
  const dialogs = [1, 2].map(() => ask('真的吗？', '', undefined, answer()));
  AlertDlgManager.ins.destroy();
  expect([dialogs.map(dialog => dialog.disposed), answers]).toEqual([[true, true], []]);
});

test('nobody is asked after the account was taken over; an unknown question is told in the console', () => {
  const warned = vi.spyOn(console, 'error').mockImplementation(() => {});
  alertState.dinghaoing = true;
  expect([ask('真的吗？'), AlertDialog.showAlertById(99)]).toEqual([undefined, undefined]);
  expect(warned).toHaveBeenCalledTimes(1);
  warned.mockRestore();
});
