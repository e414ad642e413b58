import { gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { homePlaces } from '../../ui/homePlaces';
import { UIBase } from '../../ui/UIBase';

const RED = 1;

/** Own points and those of the others, by the class of the map; on all other maps the king contest is fought. */
const scores: Readonly<Record<number, () => readonly [own?: number, other?: number]>> = {
  57: () => [gd.honourbattle.scoreInfo?.selfScore, gd.honourbattle.scoreInfo?.enemyScore],
  61() {
    const { redScore, blueScore } = gd.honourbattle.qzjdtotalscore ?? {};
    return gd.honourbattle.qzjdmayinfo?.team === RED ? [redScore, blueScore] : [blueScore, redScore];
  },
  114: () => [gd.tvt.tvtDuplicateInfo?.selfTeamKillCount, gd.tvt.tvtDuplicateInfo?.otherTeamKillCount],
};
const kingScores = () => [gd.honourbattle.wzzbFightInfo?.selfTeamKillCount, gd.honourbattle.wzzbFightInfo?.otherTeamKillCount] as const;
export const scoresNow = (): readonly [own?: number, other?: number] => (scores[gd.map.config?.cls ?? 0] ?? kingScores)();

const number = (x: number) => ({ at: [x, 8], w: 110, size: 27, font: 'title', align: 'center', stroke: 1.5 }) as const;
const KuafuHonourBattleTitleSkin = skin('KuafuHonourBattleTitleSkin', {
  w: 300,
  h: 52,
  parts: {
    img_ground: { source: 'ui:glass', w: 300, h: 52, touch: false },
    txt_ournum: { ...number(10), color: '#F4C566' },
    txt_vs: { text: '对', at: [130, 16], w: 40, size: 16, font: 'title', align: 'center', color: '#9AA7A3' },
    txt_othernum: { ...number(180), color: '#FF7A66' },
  },
});

/** How a battle of two camps stands. */
export class KuafuHonourBattleTitle extends withSkin(UIBase, KuafuHonourBattleTitleSkin) {
  protected override myCreated(): void {
    homePlaces.spare(this);
    this.hear(gd.honourbattle, this.refr);
    this.hear(gd.tvt, this.refr);
  }

  override refr(): void {
    const [own = 0, other = 0] = scoresNow();
    this.txt_ournum.text = own;
    this.txt_othernum.text = other;
  }
  override onResize(width: number): void {
    this.setPosition((width - this.width) >> 1, 6);
  }
}
