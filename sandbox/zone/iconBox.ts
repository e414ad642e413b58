import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';

/** Tells which buttons of the home screen the player keeps in the box. */
function sendIconBox(player: Player): void {
  const buttons = player.zone.content.tables.activebuttons as Record<number, { name: string } | undefined>;
  const icons = (player.character.boxedIcons ?? []).filter(icon => buttons[icon]);
  player.send(
    205002,
    icons.map(iconId => ({ iconId, name: buttons[iconId]!.name })),
  );
}

export const iconBoxHandlers: Handlers = {
  /** Puts a button in. */
  205001(player, [icon]: [number]) {
    const icons = (player.character.boxedIcons ??= []);
    if (icon in player.zone.content.tables.activebuttons! && !icons.includes(icon)) icons.push(icon);
    sendIconBox(player);
  },
  /** Takes it out. */
  205003(player, [icon]: [number]) {
    player.character.boxedIcons = player.character.boxedIcons?.filter(one => one !== icon);
    sendIconBox(player);
  },
};

/** Which buttons there are depends on the level, which the client must know before. */
export const iconBoxMoments: Moments = { isIn: sendIconBox };
