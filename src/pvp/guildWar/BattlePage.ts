import { gd } from '../../core/live';
import { type Part, skin, withSkin } from '../../engine/skin';
import { UIBase } from '../../ui/UIBase';
import { Html } from '../../util/Html';
import { guildWarHub } from '../doors';
import { PAGE } from './SeasonPage';
import { ENEMY, enemyScore, enemySide, OWN, ownScore, ownSide, serverMark } from './sides';

const HALF = 250;
const side = (x: number, align: 'left' | 'right') =>
  ({
    name: { at: [x, 6], w: HALF, size: 17, font: 'title', align },
    score: { at: [x, 36], w: HALF, size: 27, font: 'title', align },
  }) as const satisfies Record<string, Part>;
const [own, enemy] = [side(0, 'left'), side(PAGE.w - HALF, 'right')];

/** Who fights whom, and how it stands: the own guild on the left. */
export const battleParts = {
  txt_own: own.name,
  txt_ownscore: { ...own.score, color: '#74D6F5' },
  txt_enemy: enemy.name,
  txt_enemyscore: { ...enemy.score, color: '#FF7A66' },
} as const satisfies Record<string, Part>;

/** A page about the battle that is fought. Without an opponent the window shows another one. */
export class BattlePage extends withSkin(UIBase, skin('BattlePageSkin', { ...PAGE, parts: battleParts })) {
  protected override myCreated(): void {
    this.hear(gd.serverWar, { score: this.showScores });
  }

  override refr(): void {
    const { curEnemyUnionId, curMineUnionName = '', curEnemyUnionName = '' } = gd.serverWar;
    if (!curEnemyUnionId || curEnemyUnionId.isZero()) return void guildWarHub.open();
    this.txt_own.html = Html.str(Html.esc(`${serverMark(ownSide())}.${curMineUnionName}`), OWN);
    this.txt_enemy.html = Html.str(Html.esc(`${serverMark(enemySide())}.${curEnemyUnionName}`), ENEMY);
    this.showScores();
    this.showBattle();
  }
  protected showBattle(): void {}

  private showScores(): void {
    this.txt_ownscore.text = ownScore(gd.serverWar.mineScore);
    this.txt_enemyscore.text = enemyScore(gd.serverWar.enemyScore);
  }
}
