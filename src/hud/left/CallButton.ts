import type { Cell } from '../../config/cm';
import { lists, numbers, setting } from '../../config/setting';
import { gd, ncm } from '../../core/live';
import type { Part } from '../../engine/skin';
import { AssistModel } from '../../net/modules/AssistModel';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import type { NameMovieClip } from '../../util/NameMovieClip';
import { ButtonClock } from '../activity/ButtonClock';
import { loop } from '../loop';
import { from, type WindowPart } from '../WindowPart';
import type { H5RightActiveCtrl } from './H5RightActiveCtrl';

declare module '../../config/rows' {
  interface MapRow {
    /** Guilds can be called to the map. */
    param2?: Cell;
  }
}

const call = {
  kind: 'button',
  look: 'hudKey',
  icon: 'ui:icon:hunting-horn:F4EAD3:E9CF95',
  iconSize: 28,
  w: 44,
  h: 44,
  in: 'grp_sbk',
} as const;

export const callParts = {
  grp_sbk: { at: [270, 400], w: 44, h: 64, visible: false },
  btn_callSbk: call,
  btn_callUnion: call,
  txt_callSbk: { size: 12, stroke: 1.5, align: 'center', at: [-18, 46], w: 80, in: 'grp_sbk' },
} as const satisfies Record<string, Part>;

const RED = 0xe70909;
/** Kinds of maps around the castle, and the one where a single title leads. */
const CASTLES = [34, 75];
const RELIC = 52;
const titles = lists('&', numbers());
/** The titles whose owners can call their side to the siege of the castle: the first number of each entry. */
const leaders = setting(70701, titles);
/** Pairs of titles with which one can do so as well: the first and the third number of each entry. */
const pairs = setting(70702, titles);
/** The titles whose owners can call their side to the battlefield of several servers (`mapType` 52): the first number of each entry. */
const relicLeaders = setting(70703, titles);

const owns = (title: number | undefined): boolean => !!gd.fame.titleDic[title ?? 0];

/** Whether the player leads his side on a kind of map. */
export function leads(mapType: number | undefined): boolean {
  if (mapType === RELIC) return relicLeaders().some(([title]) => owns(title));
  if (!CASTLES.includes(mapType ?? -1)) return false;
  return leaders().some(([title]) => owns(title)) || pairs().some(([first, , second]) => owns(first) && owns(second));
}

/** Calls the own side to the map: leaders on the maps of the castle, everybody where guilds can be called. */
export class CallButton implements WindowPart {
  private unionAssist = false;
  private tgEff?: NameMovieClip;
  private readonly time: ButtonClock;

  readonly hears = [
    from(gd.player, {
      map: () => this.checkShowBtnSbk(),
      callTime: () => this.showSbkCdtime(),
    }),
    from(gd.fame, { titleCame: () => this.checkShowBtnSbk() }),
  ];

  constructor(private readonly panel: H5RightActiveCtrl) {
    const { txt_callSbk } = panel;
    this.time = new ButtonClock(
      left => {
        txt_callSbk.html = Html.str(DateUtil.getTimeStrHMS(left), RED);
      },
      () => {
        txt_callSbk.text = '';
      },
    );
    panel.keep(this.time);
    panel.addAutoEventListener(() => this.call(), panel.btn_callSbk, panel.btn_callUnion);
  }

  refr(): void {
    this.checkShowBtnSbk();
  }

  private checkShowBtnSbk(): void {
    const { grp_sbk, btn_callUnion } = this.panel;
    const row = gd.map.config;
    const byTitle = row?.convene2 === 1 && leads(row.mapType);
    this.unionAssist = !byTitle && !!row?.param2;
    grp_sbk.visible = byTitle || this.unionAssist;
    btn_callUnion.visible = this.unionAssist;
    if (this.unionAssist) AssistModel.ins().send6(row!.id);
    if (!grp_sbk.visible) return void this.tgEff?.stop();
    this.showSbkCdtime();
    this.tgEff ??= loop(grp_sbk, 'tg_effect', [-20, -18], [22, 22], 0);
    this.tgEff.play(-1);
  }

  private showSbkCdtime(): void {
    const row = gd.map.config;
    if (!row) return;
    const end = this.unionAssist ? gd.player.mapUnionCallTime[row.id] : gd.player.sbkCallTime[row.mapType ?? 0];
    this.time.clearTime();
    this.panel.txt_callSbk.text = '';
    if (end && end.toNumber() > DateUtil.serverNow() / 1000) this.time.countTo(end.toNumber());
  }

  private call(): void {
    if (this.time.running) return ncm.err(Html.str('召集冷却时间未到', RED));
    if (this.unionAssist) AssistModel.ins().send7();
    else AssistModel.ins().send3();
  }
}
