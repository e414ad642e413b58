import { splitNum } from '../../config/split';
import { Capability } from '../../core/Capability';
import { bossHub, bossPrompt, crossHub, forbiddenBossPrompt } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { countDown } from '../../ui/dialogs/countDown';
import { standRight } from '../../ui/dialogs/standRight';
import { nameOf } from '../../ui/figures/BossFigure';
import { PopUpBase } from '../../ui/PopUpBase';
import { met } from '../../ui/words';
import { Logic } from '../../util/Logic';
import { shownName } from '../../util/logic/names';
import { personalBossPrompt } from '../doors';
import { LOCAL, tabOf, WORLD } from '../lists/mapBossRules';

const BossPromptDialogSkin = skin('BossPromptDialogSkin', {
  frame: 'dialog',
  title: '首领复活',
  w: 320,
  parts: {
    bg: { kind: 'image' },
    btn_close: {},
    txt_name: { w: 280, h: 46, wrap: true, align: 'center', size: 15, color: '#F4EAD3' },
    btn_select: { kind: 'check', text: '不再提醒' },
    btn_qx: { text: '取消', look: 'quiet', w: 128 },
    btn_tz: { text: '前往', look: 'main', w: 128 },
  },
  rows: `txt_name
         ~ btn_select ~
         ~ btn_qx btn_tz ~`,
});

/** The name of a map, as reviewers may read it. */
const placeOf = (mapId: number): string => shownName(cm.map[mapId]);

const CLOSE_AFTER = 20;
/** Tabs of the boss window. */
const OWNED = 10;
const TEMPLE = 16;

/** Tells that a boss is back and offers the way to it. It goes by itself when nobody answers. */
abstract class RevivalPrompt extends withSkin(PopUpBase, BossPromptDialogSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.answer(true), this.btn_tz, Capability.mobileUI ? this.bg : null);
    this.addAutoEventListener(() => this.answer(false), this.btn_qx, this.btn_close);
  }
  override refr(): void {
    const [place, monsterId] = this.take();
    this.txt_name.html = `${place}内${met(nameOf(monsterId), true)}已经复活`;
    const show = (left: number): void => {
      this.btn_qx.label = `取消(${left})`;
    };
    countDown(this, CLOSE_AFTER, show, () => this.closeUI());
  }

  /** Who wishes it hears no more of bosses until the game starts anew. */
  private answer(goes: boolean): void {
    if (this.btn_select.visible && this.btn_select.selected) gd.boss.isbossRemin = false;
    if (goes) this.go();
    this.closeUI();
  }

  /** Reads what the prompt was opened with: the name of the place, and the boss. */
  protected abstract take(): [place: string, monsterId: number];
  protected abstract go(): void;

  override onResize(): void {
    standRight(this);
  }
}

interface Revived {
  mapId: number;
  mid: number;
}

/** Pages of the window for contests between servers. */
const Cross = { contest: 1, sky: 2 } as const;
const toHub =
  (tab: number) =>
  (mapId: number): void =>
    void bossHub.open(null, tab, mapId);
/** To the page that lists the boss, with the boss chosen. */
const toList =
  (tab: number) =>
  (mapId: number): void =>
    void bossHub.open(null, tab, tabOf(mapId), mapId);
const toCross =
  (page: number) =>
  (mapId: number): void =>
    void crossHub.open(1, page, mapId);
/** The way to a boss, by the type of its map. */
const WAYS: Readonly<Record<number, (mapId: number) => void>> = {
  1: toHub(2),
  7: toHub(4),
  [WORLD]: toList(OWNED),
  [LOCAL]: toList(TEMPLE),
  41: mapId => void Logic.deliverToFindNpc(splitNum(cm.mapPlay[mapId]?.deliver1)[0] ?? 0, true),
  16: toCross(Cross.contest),
  12: toCross(Cross.sky),
};

/** A boss of a map is back. Of several the one of the highest map is shown. */
export class BossPromptDialog extends RevivalPrompt {
  private shown: Revived | undefined;

  protected override take(): [string, number] {
    const record = bossPrompt.neededBy(this);
    const rank = (boss?: Revived): number => gd.boss.arpgBossInfoDic[boss?.mapId ?? 0]?.mapcfg.nbValue ?? 0;
    if (!this.shown || rank(record) > rank(this.shown)) this.shown = record;
    const { mapId, mid } = this.shown;
    gd.boss.mapPlayId = mapId;
    gd.boss.mapPlayType = cm.mapPlay[mapId]?.mapType ?? 0;
    return [cm.mapPlay[mapId]?.name ?? '', mid];
  }
  protected override go(): void {
    WAYS[gd.boss.mapPlayType]?.(gd.boss.mapPlayId);
  }
  protected override closed(): void {
    gd.boss.mapPlayType = gd.boss.mapPlayId = 0;
  }
}

const DEMON_RELICS = 95;

/** A boss of the fields or of the relics is back. */
export class JindiBossPromptDialog extends RevivalPrompt {
  private get revived() {
    return forbiddenBossPrompt.neededBy(this);
  }
  protected override take(): [string, number] {
    const { mapId, monsterId } = this.revived;
    return [placeOf(mapId), monsterId];
  }
  protected override go(): void {
    const { mapId, monsterId } = this.revived;
    const map = cm.map[mapId];
    const isRelic = map?.cls === DEMON_RELICS;
    if (isRelic) gd.arpgInst.setDevildomRelicsSelectdBossId(monsterId);
    if (Logic.deliverToFindNpc(map?.deliver ?? 0) && isRelic) gd.way.leadOn(monsterId);
  }
}

/** The room of the box for those who wish to hear no more. */
const TICK = 32;

/** A personal boss is back. */
export class PersonBossPromptDialog extends RevivalPrompt {
  protected override myCreated(): void {
    super.myCreated();
    this.btn_select.visible = this.btn_select.includeInLayout = false;
    this.height -= TICK;
  }
  protected override take(): [string, number] {
    const { mapId = 0, monsterId } = cm.duplicate[personalBossPrompt.toldTo(this)[0] ?? 0] ?? {};
    return [placeOf(mapId), splitNum(monsterId)[0] ?? 0];
  }
  protected override go(): void {
    gd.boss.selPersonBossDupId = personalBossPrompt.toldTo(this)[0] ?? 0;
    bossHub.open(null, OWNED);
  }
}
