/*
 * Dresses the player, fills the bag with inscriptions and opens some holes, then hands over to the
 * windows that improve, wake, cut or set them. Most samples start with inscribe(); the last two
 * work from configuration and item ids alone.
 */
import { cutGains } from '../../src/core/doors';
import { cm, gd } from '../../src/core/live';
import { awakenedInscription, betterChance, betterInscription } from '../../src/growth/doors';
import { Long } from '../../src/net/Long';
import { samples } from '../game';
import { dressUp, item } from '../props';

const NAMES = ['锋锐铭文·壹', '磐石铭文·贰', '长生铭文·叁', '混沌原石', '锋锐铭文·叁', '混沌原石'];

/** Some holes are open, some of them hold inscriptions; more lie in the bag. */
function inscribe(): void {
  dressUp();
  gd.bag.itemList = NAMES.map((name, i) => ({ lid: new Long(500 + i, 0), itemId: item(name), count: 1 + i, gridIndex: i }));
  // Without a name the && leaves an empty string as itemId, so an open but empty hole never looks
  // up an item.
  const hole = (equipIndex: number, index: number, name = '', awake = 0) => ({
    equipIndex,
    index,
    itemId: name && item(name),
    time: index,
    awake,
    isLock: true,
  });
  // Piece 1 has two filled holes, the first awakened; piece 5 has one empty and one filled.
  const holes = [hole(1, 1, '锋锐铭文·叁', 112), hole(1, 2, '磐石铭文·壹'), hole(5, 1), hole(5, 2, '长生铭文·贰')];
  gd.mingwen.setEpigraphData(holes as never);
}
samples[329] =
  samples[598] =
  samples[603] =
    () => {
      inscribe();
    };
samples[539] = () => {
  inscribe();
  // The item and the position name the second hole of piece 1 as inscribe() filled it; they must
  // change together.
  betterInscription.open(1, item('磐石铭文·壹'), 1, 2);
};
samples[476] = () => {
  inscribe();
  awakenedInscription.open(1, item('锋锐铭文·叁'), 1, 1);
};
samples[624] = samples[758] = () => {
  inscribe();
  gd.xunbao.setStoneRecord({ cutCount: 12, drawRecord: [5] });
};
samples[625] = () => {
  inscribe();
  // Ids start at 600, apart from the 500s of the bag.
  const list = NAMES.slice(0, 3).map((name, i) => ({ lid: new Long(600 + i, 0), mingWenId: item(name), gridIndex: i }));
  gd.bag.MingwenList = list as never;
};
samples[574] = () => {
  inscribe();
  // Slots without equipment drop out through [], so this is the first piece worn. inscribe() has
  // to dress the player before, or the write below throws.
  const [piece] = gd.mingwen.slots.flatMap(slot => gd.player.equipInfo[slot] ?? []);
  const hole = (name = '') => ({ mingWenId: name ? item(name) : 0, IsLock: false, setTime: new Long(1, 0) });
  // Covers three cases: a filled hole, an open one with id 0, and null for the third.
  piece!.mingWenListBean = { mingwen1: hole('破军刻纹'), mingwen2: hole(), mingwen3: null };
  gd.bag.MingwenList = [{ lid: new Long(700, 0), mingWenId: item('守心刻纹'), gridIndex: 0 }] as never;
};
samples[712] = () => betterChance.open(cm.mingwen[item('锋锐铭文·叁')]!, { slot: 1, hole: 1, ofPiece: false });
samples[836] = () => cutGains.open({ [item('锋锐铭文·壹')]: 1, [item('赤晶')]: 4 });
