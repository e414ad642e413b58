import { meleeOver } from '../core/doors';
import { emIns, gd, ncm } from '../core/live';
import type { In } from '../net/records';
import { Html } from '../util/Html';
import { defineControl, ignored, keep, notifWith } from './defineControl';

const FRIEND = 0xd9d9d9;

/** Sorts the players into two camps and paints their names: the own camp light, the other red. */
function setCamps({ groupOne, groupTwo }: In<79009>): void {
  const players = emIns.getAllPlayer();
  for (const [at, group] of [groupOne, groupTwo].entries()) {
    for (const id of group) {
      const player = players[id.toString()];
      if (player) player.playerObject.league = at + 1;
      if (gd.player.uid?.equals(id)) gd.arpgInst.setCamp(at + 1);
    }
  }
  for (const player of Object.values(players)) {
    player.setNameColor(player.playerObject.league === gd.arpgInst.biqiMyGroup ? FRIEND : Html.New165);
  }
}

/** The camp battlefield. */
export const BiQiControl = defineControl('BiQiControl', {
  79002: notifWith('arpgInst', 'journeyStage'),
  79003: [keep('arpgInst', 'enemyArr')],
  79004: [keep('arpgInst', 'biqiRankData')],
  79005: notifWith('arpgInst', 'meleeTime'),
  79007: r => gd.arpgInst.setMeleeScore(r),
  79006: notifWith('arpgInst', 'meleeKill'),
  79009: setCamps,
  79010: (record: In<79010>) => ncm.showBiqiTime(record),
  79011: keep('arpgInst', 'biqiMyGroup'),
  79012: [keep('arpgInst', 'biqiEndPanel'), () => meleeOver.toggle()],
  79013: [keep('arpgInst', 'killcunt')],
  ...ignored(79001),
});
