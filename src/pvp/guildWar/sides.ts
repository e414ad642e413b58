import { gd } from '../../core/live';
import type { Group } from '../../engine/Group';
import { Html } from '../../util/Html';
import { faceOff, type Ground } from '../parts/faceOff';

/** A guild that takes part, and where it comes from. */
export interface Side {
  sid?: number;
  /** The name, and behind an underscore the group of its server. */
  serverName?: string;
}

const ORANGE = Html.New164;
export const OWN = Html.New162;
export const ENEMY = Html.New165;

/** "混服S12" */
export const serverMark = ({ sid = 0, serverName = '' }: Side): string => `${serverName.split('_')[1] ?? ''}S${sid}`;
/** "混服S12.青岚" */
export const serverLabel = (side: Side): string => `${serverMark(side)}.${(side.serverName ?? '').split('_')[0]}`;
export const inOrange = (text: string): string => Html.str(Html.esc(text), ORANGE);

/** The sides of the battle that is fought, or of the one before it. */
export const ownSide = (): Side => ({ sid: gd.serverWar.curMineSeverSid, serverName: gd.serverWar.curMineServerName });
export const enemySide = (): Side => ({ sid: gd.serverWar.curEnemySeverSid, serverName: gd.serverWar.curEnemyServerName });

export const ownScore = (score: number): string => `我x${score}`;
export const enemyScore = (score: number): string => `${score}x敌`;

/** Leaders earn rewards of their own. */
export const leadsGuild = (): boolean => !!gd.union.unionInfo && gd.union.unionInfo.leaderName === gd.player.roleName;

/** Both guilds in front of a picture: the own one is blue, as its names are. */
export const warriors = (group: Group, ground: Ground): void =>
  faceOff(group, ground, { color: '3C93C4', fighters: ['1:1', '2:2', '3:1'] }, { color: 'CF4330', fighters: ['1:2', '3:2', '2:1'] });
