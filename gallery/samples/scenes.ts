/*
 * Builds scenes for dialogs, notices, countdowns, a guide pointer and item cells. Each entry of
 * the scenes object puts something on the stage and returns a function that takes it away again.
 * Some of those functions hide or dispose what was shown, while the notices are left to run out by
 * moving the engine clock forward. The title row and the cell kinds are prepared once, when the
 * module loads.
 */
import { mStage, ncm, uim } from '../../src/core/live';
import { clock } from '../../src/engine/clock';
import { Group } from '../../src/engine/Group';
import { List } from '../../src/engine/List';
import { tile } from '../../src/engine/layouts';
import { AlertDialog } from '../../src/ui/AlertDialog';
import type { NoticeBuyDialog } from '../../src/ui/dialogs/NoticeBuyDialog';
import { GuideManager } from '../../src/ui/guide/GuideManager';
import { GuideView } from '../../src/ui/guide/GuideView';
import type { BagEquipRender } from '../../src/ui/item/BagEquipRender';
import { type CellRecord, cellRecord } from '../../src/ui/item/CellRecord';
import * as cells from '../../src/ui/item/cells';
import { Notice11, Notice12 } from '../../src/ui/notice/countdown';
import { excuses, sampleRows, samples, scenes } from '../game';
import { item } from '../props';

/**
 * Returns the cleanup instead of running it, and does nothing when no dialog was made.
 */
const close = (dialog: AlertDialog | undefined) => () => {
  dialog?.hide();
  dialog?.preDis();
};

const TITLE = 901;
// The row has to exist before the title scene runs, since that scene passes only the id.
sampleRows.title = { [TITLE]: { id: TITLE, type: 3, name: '一剑霜寒', specially: 451 } };

/** One cell for each state that an item can be in. */
const states = (): CellRecord[] => [
  cellRecord(item('沧浪阔刀')),
  { ...cellRecord(item('强化石'), 123456), selected: true },
  { ...cellRecord(item('灵羽'), 9), noHave: true },
  { ...cellRecord(item('赤晶'), 20), probability: true },
  { ...cellRecord(item('龙骨')), baguaRank: 7 },
  { ...cellRecord(item('金锤'), 3), refineSoulLevel: 3 },
  { ...cellRecord(item('经验丹'), 3), showRect: true },
  { isNull: true, showgird: true },
  { storageSuo: true },
];

/**
 * Picks the exports whose names contain Render or Dialog. The choice goes by name alone, and the
 * cast promises that each can be built without arguments, so a new export with such a name joins
 * the scene.
 */
const kinds = Object.entries(cells).filter(([name]) => /Render|Dialog/.test(name)) as unknown as [string, new () => BagEquipRender][];

Object.assign(scenes, {
  '2001 question': () =>
    close(
      AlertDialog.showAlert('是否花费 <font color="#F4C566">680</font> 元宝购买 焚天秘卷？', '提示', ['取消', '确定'], null, {
        showClose: true,
        showselect: true,
        selectText: '今日不再提示',
      }),
    ),
  '2001 notice': () => close(AlertDialog.showAlert('背包空间不足，请先整理。', '', ['知道了'])),
  notices() {
    ncm.err('活动已结束');
    ncm.show(['获得 宝石 ×20', '获得 金创药 ×5'] as never);
    // The cast lets these methods be called by name. They are called on the object itself, so they
    // keep their this.
    const all = ncm as unknown as Record<string, (text: unknown) => void>;
    all.showKuafuAnnouce!('跨服遗迹首领已现身，各路英雄速来一战');
    all.showNotice10!('你拾取了 赤晶 ×2');
    return () => clock.advance(30_000, 100); // the lines go by themselves
  },
  'a title that was won'() {
    (ncm as unknown as Record<string, (entry: object) => void>).showAnnouce6!({ ret: '青衫不改 获得称号 一剑霜寒', title: TITLE });
    return () => clock.advance(30_000, 100);
  },
  'a countdown': () => {
    Notice11.show(125);
    return () => Notice11.clear();
  },
  'the last seconds': () => {
    Notice12.show(9);
    return () => Notice12.clear();
  },
  'a guide over a window'() {
    // Relies on sample 853 being registered and returning its window, whose buy button the pointer
    // aims at.
    const window = samples[853]!() as NoticeBuyDialog;
    const pointer = new GuideView();
    pointer.init1(GuideManager.Instance.toStep({ id: 1, direction: 4, showText: '点这里购买', layerid: 2001 }), window.buyBtn);
    return () => {
      // The pointer goes before the window that holds its target.
      pointer.destroy();
      uim.hide(853);
    };
  },
  'item cells'() {
    const page = mStage.addChild(new Group());
    page.setPosition(40, 40);
    const list = page.addChild(new List<CellRecord>(cells.HasNameBagEquipRender, tile({ columns: 9, gap: 44 })));
    // The data is set and drawn first, because the loop below walks the cells that exist by then.
    list.data = states();
    list.draw();
    for (const cell of list.cells) (cell as cells.HasNameBagEquipRender).showName();
    (list.cells[0] as cells.HasNameBagEquipRender).addCircleEff();
    kinds.forEach(([, Cell], i) => {
      const cell = page.addChild(new Cell());
      // The cast to object lets an extra field through that the record type would refuse.
      cell.data = { ...cellRecord(item('赤晶'), 128), ...({ extraEff: true } as object) };
      // Twelve cells to a row: cell 0 sits at (0, 170), and cell 12 starts the next row at (0,
      // 270).
      cell.setPosition((i % 12) * 84, 170 + Math.floor(i / 12) * 100);
    });
    // The list and the loose cells were all added to this one page, so it is the only thing to
    // dispose.
    return () => page.dispose();
  },
} satisfies typeof scenes);
excuses[2001] = { 'show nothing': 'nobody asks a question without words' };
