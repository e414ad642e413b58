import { rowsOf } from '../../config/cm';
import { cm, gd, platform } from '../../core/live';
import { PAGE } from '../parts/board';
import { bossWindow } from './bossWindow';
import { type PageTab, pageWindow } from './pageWindow';

/** The tabs by their index; some places are empty. */
const bossChallengePopSubUi: Readonly<Record<number, PageTab>> = {
  0: { name: '首领', page: 'BossZhizunPop' },
  1: { name: '精英', page: 'BossShouLingPop' },
  2: { name: '圣域BOSS', page: 'BossARPGListPop' },
  3: { name: '魔神', title: '魔神禁地', page: 'MojiePanel', hint: angler => angler.mojieHint },
  4: { name: '虚空BOSS', page: 'BossBgPop' },
  7: { name: '跨服', page: 'BossCrossZhizunPop' },
  9: { name: '活动', page: 'ActivityDaTing' },
  10: { name: '专属', page: 'BossAnDianPop', hint: angler => angler.personBossHint },
  11: { name: '秘境', page: 'BossMiJingPop', hint: () => gd.player.sealValue > 0 },
  15: { name: '秘境', title: '魔神秘境', page: 'BossMoShenMiJing', hint: angler => angler.moShenBossHint },
  16: { name: '神殿', page: 'BossAnDianPop3', hint: angler => angler.bossshendianHint },
  17: { name: '世界', page: 'NewWorldBoss', data: 201 },
  18: { name: '天关', page: 'TianGuanPanel', hint: angler => angler.tianguanHint },
  20: { name: '记录', page: 'BossDropLog' },
};
/** Tabs that are there as long as the game has maps of a type. */
const OF_MAPS = { 2: 1, 4: 7 } as const;
const OWNED = 10;

/** The bosses of the game, a page for each kind. */
export class BossChallengePop extends pageWindow(bossWindow('BossChallengePopSkin'), bossChallengePopSubUi) {
  protected override myCreated(): void {
    super.myCreated();
    for (const [tab, type] of Object.entries(OF_MAPS))
      if (!rowsOf(cm.mapPlay).some(({ mapType }) => mapType === type)) this.radioName[Number(tab)] = '';
  }
  protected override onRadioSelected(value: number): void {
    if (value === OWNED) platform.onSpecialTrigler({ index: 4 });
    super.onRadioSelected(value);
    // Pages of other windows are narrower: they stand in the middle.
    if (this.page) this.page.x = Math.max(0, (PAGE.w - this.page.width) / 2);
  }
}
