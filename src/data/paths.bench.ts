import PF from 'pathfinding';
import { MapGrid } from './MapGrid';

const SIZE = 500;

/** A large map with lakes and woods; the way leads from one corner to the other. */
function blocked(x: number, y: number): boolean {
  const lake = (Math.sin(x / 17) + Math.cos(y / 13)) * Math.sin((x + y) / 29) > 0.9;
  return lake || (x % 50 === 25 && y % 60 > 8);
}

/** Path search over a large map: `run` may take as long as a well-known library. */
export function paths(): { run(): unknown; byHand(): unknown; limit: number } {
  const block = new Uint8Array(4 + SIZE * SIZE);
  new DataView(block.buffer).setInt16(0, SIZE);
  new DataView(block.buffer).setInt16(2, SIZE);
  const rows = Array.from({ length: SIZE }, () => Array.from({ length: SIZE }, () => 0));
  for (let x = 0; x < SIZE; x++) for (let y = 0; y < SIZE; y++) if (blocked(x, y)) block[4 + x * SIZE + y] = rows[y]![x] = 1;
  const own = new MapGrid(block);
  const grid = new PF.Grid(rows);
  const finder = new PF.AStarFinder({ diagonalMovement: PF.DiagonalMovement.IfAtMostOneObstacle, heuristic: PF.Heuristic.octile });
  const [far, near] = [SIZE - 3, 2];
  if (own.findPath(near, near, far, far).length + 1 !== finder.findPath(near, near, far, far, grid.clone()).length)
    throw new Error('the two ways differ');
  return {
    run: () => own.findPath(near, near, far, far),
    byHand: () => finder.findPath(near, near, far, far, grid.clone()),
    limit: 0.25,
  };
}
