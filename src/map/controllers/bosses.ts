import { FIGHTS } from '../../core/autoFight';
import { GameDefine } from '../../core/GameDefine';
import { cm, emIns, gd } from '../../core/live';
import { present } from '../../core/present';
import type { Long } from '../../net/Long';
import type { In } from '../../net/records';
import { SceneEffectManager } from '../../scene/effects/SceneEffectManager';
import { SceneLayer } from '../../scene/layers';
import { DateUtil } from '../../util/DateUtil';
import { ARPGInstanceBase } from '../ARPGInstanceBase';
import type { BossSign } from '../store/moments';

type MonsterBean = In<67003>;

/** What a map with a boss tells its head-up display: that the view is new, that the boss has come, that it's gone. */
interface BossSigns {
  view: BossSign;
  came: BossSign;
  gone: BossSign;
}

/** Follows the boss of a map through the view. */
abstract class BossMap extends ARPGInstanceBase {
  protected abstract readonly signs: BossSigns;
  /** Whether a monster of this row is the boss. */
  protected abstract isBoss(monsterId: number): boolean;

  override updateView(view: In<67001>): void {
    super.updateView(view);
    gd.arpgInst.bossSign(this.signs.view);
  }

  override exitView(id: Long): void {
    const monster = emIns.getAllMonster()[id.toString()];
    const wasBoss = monster !== undefined && this.isBoss(monster.config.id);
    super.exitView(id);
    if (wasBoss) gd.arpgInst.bossSign(this.signs.gone);
  }
}

const DRAGON = 102;
const DRAGON_POINT = 7;
const DRAGON_GATE = 210041;
/** The player's own dragon comes within so many milliseconds of the call. */
const CALLED = 1000;

/** Where dragons are called. */
export class ARPCallDragonMap extends BossMap {
  protected readonly signs = { view: 'view', came: 'dragonCame', gone: 'dragonGone' } as const;

  protected isBoss(monsterId: number): boolean {
    return gd.boss.dragonOf(DRAGON) === monsterId;
  }

  override init(): void {
    super.init();
    const { MAP_GRID_WIDTH, MAP_GRID_HEIGHT } = GameDefine;
    for (const { type, x, y } of present(cm.minimap[gd.map.curMapId]))
      if (type === DRAGON_POINT)
        SceneEffectManager.Instance.addEffect(DRAGON_GATE, x * MAP_GRID_WIDTH, y * MAP_GRID_HEIGHT, SceneLayer.effectBelow);
  }

  override checkMonster(beans: readonly (MonsterBean | null)[]): void {
    super.checkMonster(beans);
    const { arpgInst, boss } = gd;
    const monsters = present(beans);
    if (!monsters.length) return;
    if (DateUtil.serverNow() - boss.callDragonTime < CALLED) {
      arpgInst.setAutoFight(FIGHTS);
      boss.callDragonTime = 0;
    }
    const dragon = monsters.find(bean => this.isBoss(bean.mid));
    if (!dragon) return;
    arpgInst.dragonBossLid = dragon.lid;
    arpgInst.bossSign(this.signs.came, dragon);
  }

  override dispose(): void {
    super.dispose();
    gd.boss.callDragonTime = 0;
    gd.arpgInst.dragonBossLid = undefined;
  }
}

const BATTLEFIELD_BOSS = 14;

/** The battlefield across servers. */
export class ARPGVOTBMap extends BossMap {
  protected readonly signs = { view: 'bossView', came: 'bossCame', gone: 'bossGone' } as const;

  protected isBoss(monsterId: number): boolean {
    if (gd.map.isXingZhuangKFMap() || cm.getMonsterConfig(monsterId)?.type === BATTLEFIELD_BOSS) return true;
    return Boolean(gd.boss.isShouShenBoss(monsterId) || gd.boss.isZqBoss(monsterId));
  }

  override checkMonster(beans: readonly (MonsterBean | null)[]): void {
    super.checkMonster(beans);
    const boss = gd.arpgInst.votbBossLid ? undefined : present(beans).find(bean => this.isBoss(bean.mid));
    if (boss) gd.arpgInst.bossSign(this.signs.came, boss);
  }

  override updatePlayerAndMonsterBlood(record: In<71006>): void {
    gd.arpgInst.updatePlayerAndMonsterBlood(record);
  }

  override dispose(): void {
    super.dispose();
    gd.arpgInst.clearVOTBMapData();
  }
}
