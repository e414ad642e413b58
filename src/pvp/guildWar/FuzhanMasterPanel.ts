import { gd } from '../../core/live';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { guildWarHub } from '../doors';
import { BattlePage, battleParts } from './BattlePage';
import { FuzhanMasterRender, FuzhanMasterRender1, nobody } from './masterRows';
import { guideLink, linkGuide, PAGE } from './SeasonPage';
import type { LineUp } from './ServerWarData';
import { minuteNow, secondNow } from './season';

const DUELS = 5;
/** Battles begin every half hour. What the countdown says in each minute of one; after the last the page has done its part. */
const BATTLE = 30;
const TITLES = ['fz_bzkq', 'fz_xckq', 'fz_xckq', 'fz_xckq', 'fz_xckq', 'fz_mzdq'];

const FuzhanMasterPanelSkin = skin('FuzhanMasterPanelSkin', {
  ...PAGE,
  parts: {
    ...battleParts,
    img_title: { at: [282, 0], w: 180, h: 34 },
    txt_time: { at: [282, 34], w: 180, size: 30, font: 'title', align: 'center', color: '#F4C566' },
    list_own: { at: [0, 84], cell: FuzhanMasterRender1, layout: vertical({ gap: 6 }) },
    list_enemy: { at: [378, 84], cell: FuzhanMasterRender, layout: vertical({ gap: 6 }) },
    txt_rule: { ...guideLink, at: [0, 440] },
  },
});

/** The duels of the masters: five against five, one after the other. */
export class FuzhanMasterPanel extends withSkin(BattlePage, FuzhanMasterPanelSkin) {
  protected override myCreated(): void {
    super.myCreated();
    linkGuide(this, this.txt_rule);
    for (const list of [this.list_own, this.list_enemy]) list.selectable = false;
    this.every(1000, () => this.tick());

    this.hear(gd.serverWar, {
      swapped: () => this.list_own.redraw(),
      blood: () => {
        this.list_own.redraw();
        this.list_enemy.redraw();
      },
      own: this.showOwn,
      lineUps: () => {
        this.showOwn();
        this.showEnemy();
      },
      enemy: this.showEnemy,
    });
  }
  protected override showBattle(): void {
    this.showOwn();
    this.showEnemy();
    this.tick();
  }

  private showOwn(): void {
    this.list_own.data = lineUp(gd.serverWar.curMineTeam);
  }
  private showEnemy(): void {
    this.list_enemy.data = lineUp(gd.serverWar.curEnemyTeam);
  }

  /** Counts each minute down. Then the fight for the maze begins, and the window changes its page. */
  private tick(): void {
    const title = TITLES[minuteNow() % BATTLE];
    if (!title) return void guildWarHub.open();
    this.img_title.source = title;
    this.txt_time.text = 60 - secondNow();
  }

  override dispose(): void {
    FuzhanMasterRender.ChangeIndex = 0;
    super.dispose();
  }
}
const lineUp = (team: LineUp) => Array.from({ length: DUELS }, (_, at) => team[at] ?? nobody());
