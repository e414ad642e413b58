/*
 * Overwrites fields of the shared `operatorValues` object with parsed rows of `global`, choosing
 * row and reader by field name. constants.ts reads the same rows for `constants`, so a changed row
 * number or format concerns both.
 */
import { cm } from '../core/live';
import { operatorValues } from '../core/operatorValues';
import { splitNum, splitText } from './split';

type Values = typeof operatorValues;
/**
 * Returns the union of all field types, so the compiler doesn't notice a reader paired with the
 * wrong field.
 */
type Read = (value: string) => Values[keyof Values];

const numbers: Read = value => splitNum(value);
const texts: Read = value => splitText(value);
const lists: Read = value => splitText(value, '|').map(list => splitNum(list));
/**
 * Repeated ids fall together: "5#5#8" gives { 5: 1, 8: 1 }.
 */
const marks: Read = value => Object.fromEntries(splitNum(value).map(id => [id, 1]));

/** The row of `global` that fills each value: "#" separates values, "|" lists. Every row may be missing. */
const valueRows: { [Name in keyof Values]: readonly [row: number, read: Read] } = {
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

/** Fills the operator's values from the tables. */
export function fillOperatorValues(): void {
  for (const [name, [row, read]] of Object.entries(valueRows)) {
    const value = cm.global[row]?.value;
    // Without a row the field keeps what it held before, also when the tables are loaded again.
    if (value !== undefined) Object.assign(operatorValues, { [name]: read(String(value)) });
  }
}
