import type { Monster } from './Monster';
import type { Player } from './Player';
import type { Handlers } from './Session';

/** Whose the drops of a boss are. */
export const ownerRecord = (boss: Monster, { lid, character: { name, sex } }: Player) => ({
  ...{ bossId: boss.lid, lid, name, sex, unionId: 0, unionName: '', allianceName: '' },
  ...{ minsterIsDead: !!boss.died, x: boss.x, y: boss.y },
});

export const bossHandlers: Handlers = {
  /** Who hurt a boss most. */
  314002(player, [bossId]: [number]) {
    const boss = player.world.monsters.find(({ lid }) => lid === bossId);
    if (!boss) return;
    const { hurts } = boss;
    const [owner] = hurts.keys();
    const rankInfos = [...hurts]
      .sort(([, a], [, b]) => b - a)
      .map(([one, selfHurt], at) => ({ roleName: one.character.name, selfHurt, rank: at + 1, rId: one.lid }));
    const own = { ownerId: owner?.lid ?? 0, roleName: owner?.character.name ?? '', unionName: '' };
    player.send(314001, [{ bossId, rankInfos, selfHurt: hurts.get(player) ?? 0, ...own }]);
  },
};
