import { featured } from '../../core/features';
import { gd, platform } from '../../core/live';
import { UIData } from '../../core/UIData';
import type { RadioButton } from '../../engine/Button';
import { withSkin } from '../../engine/skin';
import type { AnglerData } from '../../ui/AnglerData';
import { PopCommon, page } from '../../ui/PopCommon';
import { CommonUtils } from '../../util/CommonUtils';
import { Logic } from '../../util/Logic';
import { bossWindow } from './bossWindow';

interface Tab {
  readonly name: string;
  readonly title?: string;
  readonly page: string;
  /** What lights its red dot. */
  readonly isLit?: (angler: AnglerData) => unknown;
}

/** The tabs by their index; some places are empty. */
export const bossChallengePopSubUi: Readonly<Record<number, Tab>> = {
  0: { name: '首领', page: 'BossZhizunPop' },
  1: { name: '精英', page: 'BossShouLingPop' },
  3: { name: '魔神', title: '魔神禁地', page: 'MojiePanel', isLit: angler => angler.mojieHint },
  7: { name: '跨服', page: 'BossCrossZhizunPop' },
  9: { name: '活动', page: 'ActivityDaTing' },
  10: { name: '专属', page: 'BossAnDianPop', isLit: angler => angler.personBossHint },
  11: { name: '秘境', page: 'BossMiJingPop', isLit: () => gd.player.sealValue > 0 },
  15: { name: '秘境', title: '魔神秘境', page: 'BossMoShenMiJing', isLit: angler => angler.moShenBossHint },
  16: { name: '神殿', page: 'BossAnDianPop3', isLit: angler => angler.bossshendianHint },
  17: { name: '世界', page: 'NewWorldBoss' },
  18: { name: '天关', page: 'TianGuanPanel', isLit: angler => angler.tianguanHint },
  20: { name: '记录', page: 'BossDropLog' },
};
const FEW = 6;
const TAB = 92;
const OWNED = 10;
const WORLD = 17;
const WORLD_BOSSES = 201;

/** The bosses of the game, a page for each kind. */
export class BossChallengePop extends withSkin(PopCommon, bossWindow('BossChallengePopSkin')) {
  protected override myCreated(): void {
    super.myCreated();
    for (const [index, { name, page }] of Object.entries(bossChallengePopSubUi))
      if (page in featured('pages')) this.radioName[Number(index)] = name;
  }
  override refr(): void {
    this.bindSubject(gd.angler);
    super.refr();
  }

  /** Many tabs lie closer together; the chosen one is in view. */
  protected override showRadio(): void {
    const count = Object.keys(bossChallengePopSubUi).filter(
      tab => this.radioName[Number(tab)] && Logic.checkShowPageBtn(this.uiType, Number(tab)),
    ).length;
    this.comVerticalGap = count > FEW ? -29 : -20;
    super.showRadio();
  }
  protected override onRadioRender(): void {
    super.onRadioRender();
    const at = this.radioList?.data.items.findIndex(({ value }) => value === this.currSelectRadioIndex) ?? 0;
    if (this.scro) CommonUtils.showInViewport(this.scro, TAB + this.comVerticalGap, at);
  }

  /** What the window was opened with is for the first page alone. */
  protected override onRadioSelected(value: number): void {
    const tab = bossChallengePopSubUi[value];
    this.changePage(tab ? page(tab.page) : null, tab?.title ?? tab?.name ?? '');
    if (value === OWNED) platform.onSpecialTrigler({ index: 4 });
    if (value === WORLD) this._openData = new UIData(WORLD_BOSSES);
    super.onRadioSelected(value);
    this._openData = null;
  }
  protected override showBtnHint(radio: RadioButton): void {
    this.updateHint(radio, bossChallengePopSubUi[Number(radio.value)]?.isLit?.(gd.angler));
  }
}
