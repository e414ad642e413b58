import { numbers, setting } from '../../../config/setting';

/** On which day of the server each stage of the cards begins that can be drawn. */
const stageDays = setting(135327, numbers('|'));

/** The stage of a day, from 0. */
export const cardStage = (day: number): number =>
  Math.max(
    0,
    stageDays().findLastIndex(first => first <= day),
  );
