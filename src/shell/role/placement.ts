/**
 * Where the operator's role pictures stand. Each set was drawn for its own places: `ctRoleModel` tells which set a build has.
 * What the house draws itself stands on the origin of its group and needs no table.
 */
export interface Place {
  x: number;
  y: number;
  scale: number;
}

type Slot = 1 | 2;
type Row = readonly [slot1: readonly [x: number, y: number], slot2: readonly [x: number, y: number], scale: number];

/** Set 1, by career and sex. */
const CLIPS: Record<string, Row> = {
  '1_1': [[-660, -660], [-720, -660], 1.3],
  '1_2': [[-613, -625], [-670, -625], 1.2],
  '2_1': [[-595, -580], [-660, -580], 1.2],
  '2_2': [[-595, -620], [-660, -620], 1.2],
  '3_1': [[-590, -610], [-650, -610], 1.2],
  '3_2': [[-590, -600], [-650, -600], 1.2],
};
const STILLS: Record<string, Row> = {
  '1_1': [[334, -60], [616, -60], 1.3],
  '1_2': [[335, -20], [622, -20], 1.2],
  '2_1': [[348, 138], [623, 138], 1.2],
  '2_2': [[338, 135], [615, 135], 1.2],
  '3_1': [[395, 145], [677, 145], 1.2],
  '3_2': [[395, 135], [677, 135], 1.2],
};

const large = (career: number, sex: number): number => (career === 1 && sex === 1 ? 1.3 : 1.2);
const place = ([x, y]: readonly [number, number], scale: number): Place => ({ x, y, scale });

/** The place of a moving figure within the group of its slot. */
export function clipPlace(model: number | undefined, slot: Slot, career: number, sex: number): Place {
  if (model === 1) {
    const row = CLIPS[`${career}_${sex}`]!;
    return place(row[slot - 1] as [number, number], row[2]);
  }
  if (model === 2) return { x: slot === 1 ? 0 : -50, y: slot === 2 && career === 1 && sex === 2 ? 5 : 0, scale: large(career, sex) };
  return { x: slot === 1 ? -430 : -455, y: -240, scale: 1 };
}

/** The place of a still picture on the screen. */
export function stillPlace(model: number | undefined, slot: Slot, career: number, sex: number): Place {
  if (model === 1) {
    const row = STILLS[`${career}_${sex}`]!;
    return place(row[slot - 1] as [number, number], row[2]);
  }
  if (model === 2) return { x: slot === 1 ? 390 : 685, y: 115, scale: large(career, sex) };
  return { x: slot === 1 ? 10 : 230, y: -155, scale: 1 };
}
