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
/** The places of both slots. */
type Places = readonly [x1: number, y1: number, x2: number, y2: number];

/** Set 1, by career and sex. */
const CLIPS: Record<string, Places> = {
  '1_1': [-660, -660, -720, -660],
  '1_2': [-613, -625, -670, -625],
  '2_1': [-595, -580, -660, -580],
  '2_2': [-595, -620, -660, -620],
  '3_1': [-590, -610, -650, -610],
  '3_2': [-590, -600, -650, -600],
};
const STILLS: Record<string, Places> = {
  '1_1': [334, -60, 616, -60],
  '1_2': [335, -20, 622, -20],
  '2_1': [348, 138, 623, 138],
  '2_2': [338, 135, 615, 135],
  '3_1': [395, 145, 677, 145],
  '3_2': [395, 135, 677, 135],
};

const scaleOf = (career: number, sex: number): number => (career === 1 && sex === 1 ? 1.3 : 1.2);
function inSet1(places: typeof CLIPS, slot: Slot, career: number, sex: number): Place {
  const [x1, y1, x2, y2] = places[`${career}_${sex}`]!;
  return { x: slot === 1 ? x1 : x2, y: slot === 1 ? y1 : y2, scale: scaleOf(career, sex) };
}

/** The place of a moving figure within the group of its slot. */
export function clipPlace(model: number | undefined, slot: Slot, career: number, sex: number): Place {
  if (model === 1) return inSet1(CLIPS, slot, career, sex);
  if (model === 2) return { x: slot === 1 ? 0 : -50, y: slot === 2 && career === 1 && sex === 2 ? 5 : 0, scale: scaleOf(career, sex) };
  return { x: slot === 1 ? -430 : -455, y: -240, scale: 1 };
}

/** The place of a still picture on the screen. */
export function stillPlace(model: number | undefined, slot: Slot, career: number, sex: number): Place {
  if (model === 1) return inSet1(STILLS, slot, career, sex);
  if (model === 2) return { x: slot === 1 ? 390 : 685, y: 115, scale: scaleOf(career, sex) };
  return { x: slot === 1 ? 10 : 230, y: -155, scale: 1 };
}
