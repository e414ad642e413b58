import type { DeliverRow } from '../../config/rows';
import { splitNum } from '../../config/split';
import { DirectionType } from '../../core/DirectionType';
import { cm } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { Button } from '../../engine/Button';
import { clock } from '../../engine/clock';
import { Group } from '../../engine/Group';
import { type ItemRenderer, List } from '../../engine/List';
import { Scroller } from '../../engine/Scroller';
import { type Part, skin, withSkin } from '../../engine/skin';
import { Action } from '../../scene/AnimationType';
import { UIMonsterAnimation } from '../../scene/preview/UIMonsterAnimation';
import type { NpcRow } from '../../scene/rows';
import { gameHeight } from '../../ui/gameHeight';
import { NpcDialogBase } from '../../ui/npc/NpcDialogBase';
import { NpcDialogManager } from '../../ui/npc/NpcDialogManager';

export const WIDTH = 288;
/** Until the panel stands on a stage, whose height it takes. */
export const HEIGHT = 640;

/** What every panel of an NPC has: the speaker on a small stage, the name line, the words, and the way out. */
export const speaker = {
  grp_npc: { w: WIDTH, h: 178, touch: false },
  img_stage: { in: 'grp_npc', at: [0, 0], source: 'ui:stage', w: WIDTH, h: 178 },
  txt_name: { style: 'heading', size: 20, w: WIDTH, align: 'center' },
  txt_desc: { style: 'strong', size: 15, w: WIDTH, wrap: true, pitch: 23 },
  btn_close: { look: 'close', right: 6, top: 6 },
} as const;
/** Where the speaker stands, and how much smaller than in a window of its own. */
const FEET = 160;
const SIZE = 0.86;

/** The skin of a panel. Below the words of the NPC stands what he offers, line by line. */
export const panelSkin = <const P extends Record<string, Part>>(name: string, offers: readonly string[], parts: P) =>
  skin(name, {
    frame: 'drawer',
    w: WIDTH + 32,
    h: HEIGHT,
    parts: { ...speaker, ...parts },
    rows: ['grp_npc', 'txt_name', 'txt_desc', ...offers].join('\n'),
  });
// biome-ignore lint/suspicious/noExplicitAny: any cell class fits
type Cell = new () => ItemRenderer<any>;
/** The same with a list of things. */
export const offering = <const C extends Cell>(name: string, cell: C) =>
  panelSkin(name, ['scro_offers'], { scro_offers: {}, list_offers: { in: 'scro_offers', cell } });
/** What one can answer somebody: words on a plate, and an arrow, since they lead on. */
export const answer = (w: number = WIDTH, h = 46) =>
  ({
    frame: 'row',
    w,
    h,
    parts: {
      txt1: { kind: 'label', size: 16, at: [16, 0], w: w - 52, h: Math.min(h, 46), valign: 'middle' },
      img_go: { source: 'ui:arrow.right', at: [w - 32, (h - 18) / 2], w: 18, h: 18 },
    },
  }) as const;
/** A line below the words of a higher one. */
export const remark = { size: 13, at: [16, 38], w: WIDTH - 52 } as const;
/** The one button at the foot of a panel. */
export const footButton = { look: 'main', w: WIDTH } as const;

const EDGE = 16;
/** The last button of a panel, and what it keeps free of the words. */
const LEAVE = { left: EDGE, bottom: EDGE, w: WIDTH, h: 44 } as const;
const FOOT = LEAVE.bottom + LEAVE.h + 8;

/** A panel at the lower left, as high as what an NPC says and offers. */
export class NpcPanel extends withSkin(NpcDialogBase, panelSkin('NpcPanelSkin', [], {})) {
  private readonly figure = new UIMonsterAnimation();
  private lines!: Group;
  /** Its own choices end with the way out. */
  protected readonly hasLeave: boolean = false;

  /** The NPC's row; none once the panel is closed. */
  get npcCfg(): NpcRow {
    return this.data as NpcRow;
  }

  protected override initBase(): void {
    super.initBase();
    this.addChild(this.btn_close).on('tap', () => this.closeUI());
    this.lines = this.children.find(child => child instanceof Group && child.layout) as Group;
    if (this.hasLeave) return;
    const leave = this.addChild(new Button({ text: '退出', w: LEAVE.w, h: LEAVE.h }));
    leave.left = LEAVE.left;
    leave.bottom = LEAVE.bottom;
    leave.on('tap', () => this.closeUI());
    this.lines.bottom = FOOT;
  }

  override show(data: unknown, from: unknown = null): void {
    super.show(data, from);
    clock.onFrame(this.fit);
  }

  /** Shows who speaks, and what. */
  override refresh(): void {
    const { npcCfg } = this;
    if (!npcCfg) return;
    this.figure.init2(this.grp_npc, Number(npcCfg.model) || 0, Action.SHOW, DirectionType.DOWN, SIZE, {
      as: 'npc',
      name: npcCfg.name,
    });
    this.figure.x = this.grp_npc.width / 2;
    this.figure.y = FEET;
    this.txt_name.text = npcCfg.title || npcCfg.name;
    this.txt_desc.html = npcCfg.depiction;
    this.offer(npcCfg);
  }
  /** Fills what stands below the words. */
  protected offer(_npc: NpcRow): void {}

  /** The panel ends where its last offer does, or with the screen. */
  private readonly fit = (): void => {
    const { lines } = this;
    const room = gameHeight();
    const offers = lines.children.map(part => (part instanceof Scroller ? part.viewport : part instanceof List ? part : null));
    const offered = offers.reduce((sum, list) => sum + (list?.fullSize.height ?? 0), 0);
    const height = Math.min(room, EDGE + lines.layout!.measure(lines.children).height + offered + (lines.bottom ?? EDGE));
    if (height === this.height && this.y === room - height) return;
    this.height = height;
    this.y = room - height;
  };

  closeUI(): void {
    NpcDialogManager.Instance.closeTip();
  }

  override clear(): void {
    clock.offFrame(this.fit);
    this.figure.dispose();
    super.clear();
  }
}

/** The short name of an NPC; review builds have their own. */
export const shortName = ({ little, little1 }: NpcRow): string => (js_gameVars.WXGS && little1) || little || '';

/** The name of a place that one can be sent to. */
export const placeName = ({ showName, showNameSh }: DeliverRow): string => (js_gameVars.WXGS && showNameSh) || showName || '';

/** The places of a "#" list; ids without a row are left out. */
export const placesOf = (ids: unknown): DeliverRow[] =>
  splitNum(ids as string).flatMap(id => {
    const row = cm.deliver[id];
    return row ? [row] : [];
  });
