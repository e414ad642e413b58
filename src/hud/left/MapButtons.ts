import { commonBosses, constellationTips, goalRoads, rules } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { vertical } from '../../engine/layouts';
import type { Part } from '../../engine/skin';
import { MapModel } from '../../net/modules/MapModel';
import { PlayModel } from '../../net/modules/PlayModel';
import { folders } from '../../ui/onePress';
import { Lang } from '../../util/Lang';
import { from, type WindowPart } from '../WindowPart';
import { exits, rulesOf } from './exits';
import type { H5RightActiveCtrl } from './H5RightActiveCtrl';
import { instancePages } from './instanceKinds';

declare module '../../config/cm' {
  interface Cm {
    /** Maps with a list of their bosses. */
    monzdxl: Table<Table<{ monsterId: number }>>;
  }
}

const ink = ':F4EAD3:E9CF95';
const key = { look: 'hudKey', iconSize: 26, w: 40, h: 40, visible: false, in: 'grp_map' } as const;

export const mapButtonParts = {
  grp_map: { at: [218, 190], w: 44, layout: vertical({ gap: 8 }) },
  btn_exit: { ...key, icon: `ui:icon:exit-door${ink}` },
  btn_exit1: { ...key, icon: `ui:icon:exit-door${ink}` },
  btn_question: { ...key, icon: `ui:icon:info${ink}` },
  btn_buff: { ...key, icon: `ui:icon:beams-aura${ink}` },
  btn_bossInfo: { ...key, icon: `ui:icon:horned-skull${ink}` },
  btn_mon: { ...key, icon: `ui:icon:polar-star${ink}` },
  buffGro: { at: [266, 190], w: 240, h: 120, visible: false, touch: false },
  buffGround: { kind: 'image', source: 'ui:glass', w: 240, h: 120, in: 'buffGro' },
  txt_des: { size: 13, wrap: true, at: [10, 8], w: 220, in: 'buffGro' },
  grp_roadgoal: { at: [46, 424], w: 138, h: 26, visible: false },
  roadGround: { kind: 'image', source: 'ui:glass', w: 138, h: 26, in: 'grp_roadgoal' },
  txt_rold: { size: 14, color: '#7FDCC0', stroke: 1, text: '征途目标', at: [10, 0], w: 120, h: 26, valign: 'middle', in: 'grp_roadgoal' },
  btn_road: { look: 'bare', icon: 'ui:arrow.up', iconSize: 16, at: [186, 424], w: 26, h: 26, visible: false },
} as const satisfies Record<string, Part>;

const STAR_FIELD = 99;
const BUFF_FIELD = 55;
const BUFF_TEXT = 1330;

/** Buttons that only some maps have: the way out, the rules, their bosses and their buff. */
export class MapButtons implements WindowPart {
  /** The player wants to see the strip that leads to his goals. */
  private roadIsShow = true;

  readonly hears = [
    from(gd.arpgInst, {
      map: () => {
        this.checkShowBoss();
        this.checkRoad();
      },
    }),
  ];

  constructor(private readonly panel: H5RightActiveCtrl) {
    const tap = panel.addAutoEventListener.bind(panel);
    tap(() => exits.get(panel.type)?.(panel.choice.kfcheck), panel.btn_exit);
    tap(() => PlayModel.ins().send24(), panel.btn_exit1);
    tap(() => rules.open(rulesOf.get(panel.type) ?? 0), panel.btn_question);
    tap(() => this.ClickbuffBtn(), panel.btn_buff);
    tap(() => constellationTips.toggle(), panel.btn_mon);
    tap(() => this.showBosses(), panel.btn_bossInfo);
    folders.add(panel.btn_road);
    tap(() => this.foldRoad(), panel.btn_road);
    panel.txt_rold.touchEnabled = true;
    tap(() => goalRoads.window ?? goalRoads.open(), panel.txt_rold);
  }

  refr(): void {
    this.checkShowBoss();
    this.checkRoad();
  }

  /** The exit and the rules go with the panel. */
  showExits(): void {
    const { type, fold, btn_exit, btn_question, btn_buff, buffGro } = this.panel;
    btn_exit.visible = fold.isShow && exits.has(type);
    btn_question.visible = fold.isShow && rulesOf.has(type);
    btn_buff.visible = btn_exit.visible && gd.map.config?.cls === BUFF_FIELD;
    buffGro.visible &&= btn_buff.visible; // only its key closes the text
  }

  showAll(): void {
    const onStars = gd.map.config?.cls === STAR_FIELD;
    this.panel.btn_mon.visible = this.panel.btn_exit1.visible = onStars;
    this.showExits();
    this.checkRoad();
  }

  private ClickbuffBtn(): void {
    const { buffGro, txt_des } = this.panel;
    buffGro.visible = !buffGro.visible;
    const text = Lang.getId(BUFF_TEXT);
    if (buffGro.visible && text) txt_des.html = text;
  }

  private checkShowBoss(): void {
    commonBosses.close();
    this.panel.btn_bossInfo.visible = !!cm.monzdxl[gd.map.config?.id ?? 0];
  }
  private showBosses(): void {
    MapModel.ins().send74(gd.map.config!.id);
    commonBosses.toggle();
  }

  /** On ordinary maps a strip leads to the player's goals, unless he has folded it. Where a map has a page of its own, that may reach down to it. */
  private checkRoad(): void {
    const row = gd.map.config;
    const isPlain = !instancePages.has(this.panel.type) && (!row || (!row.duplicate && (row.mapType ?? 0) <= 0));
    this.panel.btn_road.visible = isPlain;
    this.showRoad(isPlain && this.roadIsShow);
  }
  private foldRoad(): void {
    this.roadIsShow = !this.panel.grp_roadgoal.visible;
    this.showRoad(this.roadIsShow);
  }
  private showRoad(visible: boolean): void {
    this.panel.grp_roadgoal.visible = visible;
    this.panel.btn_road.setIcon(visible ? 'ui:arrow.up' : 'ui:arrow.down', 16);
  }
}
