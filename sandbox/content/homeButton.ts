import type { Content } from './Content';

/** Where a button stands: the lines of the grid. */
export const FIRST_LINE = 2;
export const SECOND_LINE = 3;

/** Conditions that keep a button from newcomers, by the button's number. */
const GATES = 4_100_000;

export interface HomeButton {
  id: number;
  group?: number;
  index?: number;
  name: string;
  icon: string;
  /** Link of the tap. */
  data: string;
  /** The level from which on it is there. */
  from: number;
  /** 1: it lies in the box of gifts. */
  move2?: 1;
  /** What the window is told of its button. */
  param?: number;
}

/** Puts a button on the home screen. In an instance it makes room for what happens there. */
export function homeButton(c: Content, { from, ...button }: HomeButton): void {
  const showCondition = from > 1 ? GATES + button.id : undefined;
  if (showCondition) c.row('conditions', showCondition, { conditionType: 1, conditionParam: from, txt: `达到${from}级` });
  c.row('activebuttons', button.id, { group: SECOND_LINE, index: button.id, effect: 0, minimize: 1, showCondition, ...button });
}
