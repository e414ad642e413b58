import { FIGHTS } from '../../core/autoFight';
import { emIns, gd } from '../../core/live';
import type { Button } from '../../engine/Button';
import type { Label } from '../../engine/Label';
import type { ProgressBar } from '../../engine/ProgressBar';
import type { Long } from '../../net/Long';
import { MapModel } from '../../net/modules/MapModel';
import type { OwnerInfo } from '../../scene/GameObject';
import type { Monster } from '../../scene/Monster';
import { Html } from '../../util/Html';
import { inColor } from '../HudPage';

const Mode = { guild: 2, everybody: 4 } as const;

export const fightNow = (): void => gd.arpgInst.setAutoFight(FIGHTS);

/** Chooses somebody who is in view; false when nobody of that id is. */
export function choose(id: Long | string | undefined): boolean {
  const key = id?.toString() ?? '';
  if (!emIns.getEntity(key)) return false;
  emIns.selectEntity(key);
  return true;
}

export const monsterOf = (id: Long | string | undefined): Monster | undefined => emIns.getAllMonster()[id?.toString() ?? ''];
export const firstMonster = (): Monster | undefined => Object.values(emIns.getAllMonster())[0];

/** Whose life a bar tells. */
const told = new WeakMap<ProgressBar, string>();

/** The life of the boss that a page follows, as it was last in view; before that there is none to show. */
export function showBlood(bar: ProgressBar, bossId: Long | string | undefined): void {
  const boss = bossId?.toString() ?? '';
  const monster = monsterOf(boss);
  if (monster) {
    const { truehp, maxHp } = monster.monsterObject;
    const percent = Math.min(100, Math.ceil((truehp / maxHp) * 100));
    bar.value = percent / 100;
    bar.text = `${percent}%`;
    told.set(bar, boss);
  }
  bar.visible = told.get(bar) === boss;
}

const guildOf = (id: Long | undefined): string => id?.toString() ?? '0';
export const ownGuild = (): string => guildOf(gd.union.unionInfo?.unionId);
export const isOwnGuild = (owner: OwnerInfo): boolean => guildOf(owner.unionId) === ownGuild();
export const isMe = (owner: OwnerInfo | undefined): boolean => !!owner?.lid && (gd.player.uid?.equals(owner.lid) ?? false);
export const latestOwner = (): OwnerInfo | undefined => gd.arpgInst.ownerData as OwnerInfo | undefined;

/** What is known of a boss's owner. Where several bosses live on a map, the latest word may be about another one. */
export const ownerOf = (bossId: Long | undefined): OwnerInfo | undefined => gd.arpgInst.ownerDic[bossId?.toString() ?? ''];

/** Fights the owner of another guild, else the boss itself, in the mode that spares the own guild. */
export function fightForGuild(owner: OwnerInfo | undefined): void {
  fightNow();
  MapModel.ins().send29(gd.union.unionInfo ? Mode.guild : Mode.everybody);
  if (owner) choose(isOwnGuild(owner) ? owner.bossId : owner.lid);
}

/** Whose a boss is, and the way to take it from the owner. */
export class BossFight {
  ownerUid?: Long;
  /** The way to the owner is asked for. */
  findOwner = false;

  /** `bossId` names the boss that the page follows now. */
  constructor(readonly bossId: () => Long | undefined) {}

  get owner(): OwnerInfo | undefined {
    const owner = ownerOf(this.bossId());
    return owner?.name ? owner : undefined;
  }

  /** "归属: " and the name, with what follows it. */
  showOwner(label: Label, more = ''): void {
    const { owner } = this;
    this.ownerUid = owner?.lid;
    label.html = owner ? `归属: ${inColor(Html.esc(owner.name), 50)}${more}` : `归属：${inColor('无', 50)}`;
  }

  /** Only what another player owns can be taken. */
  showButton(button: Button): void {
    const { owner } = this;
    button.label = isMe(owner) ? '我是归属者' : '抢归属';
    button.enabled = !!owner && !isMe(owner);
    button.touchEnabled = button.enabled;
  }

  /** Fights the owner, or asks where that one is. */
  fight(): void {
    if (choose(this.ownerUid)) return fightNow();
    this.askForOwner();
  }
  askForOwner(): void {
    const id = this.bossId();
    if (!id) return;
    this.findOwner = true;
    MapModel.ins().send35(id);
  }

  /** An owner record has arrived: if it was asked for, the character goes there. */
  goKillOwner(owner = this.owner): void {
    if (!this.findOwner) return;
    this.findOwner = false;
    if (!owner?.lid) return;
    gd.map.gotoStagePoint(owner.x, owner.y, gd.map.curMapId, { owner: owner.lid.toString() });
  }

  dispose(): void {
    this.ownerUid = undefined;
    gd.way.to.owner = undefined;
  }
}
