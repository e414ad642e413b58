/*
 * Copies rows of the `global` table into the shared `constants` object, turning each text into the
 * shape that its constant needs. The object is changed in place, so modules that hold it see the
 * new values.
 */
import { constants } from '../core/constants';
import { cm } from '../core/live';
import { splitNum, splitText } from './split';

type Constants = typeof constants;
type Read = (value: string) => Constants[keyof Constants];

const numbers: Read = value => splitNum(value);
const texts: Read = value => splitText(value);
/**
 * "1#2|3#4" becomes [[1, 2], [3, 4]].
 */
const lists: Read = value => splitText(value, '|').map(list => splitNum(list));
/**
 * "3#7" becomes { 3: 1, 7: 1 }, so that an id is looked up as a key.
 */
const marks: Read = value => Object.fromEntries(splitNum(value).map(id => [id, 1]));

/** The row of `global` that fills each constant: "#" separates values, "|" lists. Every row may be missing. */
const constantRows: { [Name in keyof Constants]: readonly [row: number, read: Read] } = {
  chiyaoItem: [990101, lists],
  chiyaoCD: [990102, numbers],
  yaobao: [990103, lists],
  UnShowModelArr: [990104, texts],
  TrainRooms: [990105, numbers],
  TrainRoomCoin: [990106, numbers],
  JJ_SHOWMODELARR: [990107, numbers],
  CarrerCommonCd: [990108, numbers],
  fashioModels: [990109, numbers],
  gxfashioModels: [990110, numbers],
  MiniGameShowDropItemEff: [990111, marks],
  MiniGameShowItemEffReinLv: [990112, numbers],
  inSafeKickData: [990113, numbers],
  extraQuality: [990114, numbers],
  map_skill: [990115, marks],
  operHintPlatform: [990116, texts],
  dyrShowPlatform: [990117, texts],
};

/** Fills the game's constants from the tables. */
export function fillConstants(): void {
  for (const [name, [row, read]] of Object.entries(constantRows)) {
    const value = cm.global[row]?.value;
    // A missing row leaves the constant at its present value. `String` is needed because a cell
    // with a single number may arrive as a number.
    if (value !== undefined) Object.assign(constants, { [name]: read(String(value)) });
  }
}
