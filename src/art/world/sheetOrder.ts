import type { PaintedSheet } from '../../engine/Clip';
import { standing } from './people';
import { travellers } from './scenery';
import { actionSheet } from './sheets';

/** The sheets that a worker paints, by name. */
const SHEETS = { action: actionSheet, standing, travellers };
type Name = keyof typeof SHEETS;

/** A sheet for the worker to paint. */
export interface SheetOrder {
  name: Name;
  args: Parameters<(typeof SHEETS)[Name]> | [];
  resolution: number;
}

export const sheetOf = ({ name, args }: SheetOrder): PaintedSheet => (SHEETS[name] as (...args: unknown[]) => PaintedSheet)(...args);
