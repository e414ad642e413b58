import { gd } from '../../core/live';
import type { Label } from '../../engine/Label';
import type { Part } from '../../engine/skin';
import { Html } from '../../util/Html';
import { PAGE } from './SeasonPage';
import { ENEMY, enemyScore, enemySide, OWN, ownScore, ownSide, serverMark } from './sides';

const HALF = 250;
const side = (x: number, align: 'left' | 'right') =>
  ({
    name: { at: [x, 6], w: HALF, size: 17, font: 'title', align, fit: true },
    score: { at: [x, 36], w: HALF, size: 27, font: 'title', align },
  }) as const satisfies Record<string, Part>;
const [own, enemy] = [side(0, 'left'), side(PAGE.w - HALF, 'right')];

/** Who fights whom, and how it stands: the own guild on the left. */
export const battleHead = {
  txt_own: own.name,
  txt_ownscore: { ...own.score, color: '#74D6F5' },
  txt_enemy: enemy.name,
  txt_enemyscore: { ...enemy.score, color: '#FF6A55' },
} as const satisfies Record<string, Part>;
type BattleHead = Readonly<Record<keyof typeof battleHead, Label>>;

export function showGuilds(page: BattleHead): void {
  const { curMineUnionName = '', curEnemyUnionName = '' } = gd.serverWar;
  page.txt_own.runs = Html.getHTML(Html.esc(`${serverMark(ownSide())}.${curMineUnionName}`), OWN);
  page.txt_enemy.runs = Html.getHTML(Html.esc(`${serverMark(enemySide())}.${curEnemyUnionName}`), ENEMY);
}
export function showScores(page: Pick<BattleHead, 'txt_ownscore' | 'txt_enemyscore'>): void {
  page.txt_ownscore.text = ownScore(gd.serverWar.mineScore);
  page.txt_enemyscore.text = enemyScore(gd.serverWar.enemyScore);
}
