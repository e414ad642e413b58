import type { DuplicateRow, MapPlayRow } from '../../config/rows';
import { splitText } from '../../config/split';
import { npcTreasures } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { logOnce } from '../../core/logOnce';
import { withSkin } from '../../engine/skin';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { NpcDialogItem } from './NpcDialogItem';
import { NpcPanel, panelSkin, WIDTH } from './NpcPanel';

export type Instance = DuplicateRow | MapPlayRow;

/** The instances of an NPC's row; ids that no table has are left out. */
export const instancesOf = (ids: unknown): Instance[] =>
  splitText(ids as string).flatMap(id => {
    const row = cm.duplicate[id] ?? cm.mapPlay[id];
    if (!row) logOnce(`an NPC lets in to instance ${id}, and neither the table duplicate nor mapPlay has such a row`);
    return row ?? [];
  });
export const instanceName = (row: Instance): string => ('name' in row && row.name) || cm.map[(row as DuplicateRow).mapId]?.name || '';
export function enterInstance(row: Instance): void {
  if (cm.duplicate[row.id] === row) DuplicateModel.ins().send2(row.id);
  else gd.inst.sendReqEnterArpgMapMessaged(row.id);
}

/** A treasure that links to its window, with the red dots that tell of it. */
const LINKS = [
  { caption: '血魔圣体', type: 1, hints: ['treasureMoAnger', '_treasureMoAnger'] },
  { caption: '金刚神体', type: 2, hints: ['treasureShenAnger', '_treasureShenAnger'] },
] as const;

class NpcDuplicateDialogItem extends NpcDialogItem<Instance> {
  protected override dataChanged(): void {
    if (this.row) this.say(instanceName(this.row));
  }
  protected override touchevt(): void {
    enterInstance(this.row);
  }
}

const link = { kind: 'button', w: WIDTH, h: 44 } as const;

const NpcDuplicateDialog1Skin = panelSkin('NpcDuplicateDialog1Skin', ['bg1', 'txt_btn1', 'txt_btn2', 'txt_close'], {
  bg1: { kind: 'scroller' },
  list0: { kind: 'list', in: 'bg1', cell: NpcDuplicateDialogItem },
  txt_btn1: link,
  txt_btn2: link,
  txt_close: link,
});

/** Lists instances to enter, and leads to the two treasures that are trained in them. */
export class NpcDuplicateDialog1 extends withSkin(NpcPanel, NpcDuplicateDialog1Skin) {
  protected override readonly hasLeave = true;
  /** The list is shown; while a treasure's window is open it isn't. */
  private checkbol = true;

  protected override initBase(): void {
    super.initBase();
    this.hear(gd.player, { treasuresClosed: () => this.checkvisible(true, false) });
    this.hear(gd.angler, { hints: this.showHints });
    this.hear(gd.bag, { items: this.fillList });
    for (const [i, { caption, type }] of LINKS.entries()) {
      const button = this.links[i]!;
      button.label = caption;
      button.on('tap', () => {
        npcTreasures.open(null, type);
        this.checkvisible(false, false);
      });
    }
    this.txt_close.on('tap', () => (this.checkbol ? this.closeUI() : this.checkvisible(true)));
  }

  private get links() {
    return [this.txt_btn1, this.txt_btn2];
  }

  protected override offer(): void {
    this.fillList();
    this.checkvisible(true, false);
    this.showHints();
  }

  /** Shows the list or takes it away, and closes the treasure window with it. */
  checkvisible(listed: boolean, closes = true): void {
    if (listed && closes) npcTreasures.close();
    this.checkbol = listed;
    this.txt_close.label = listed ? '退出' : '返回';
    this.bg1.visible = listed;
  }

  private fillList(): void {
    this.list0.data = instancesOf(this.npcCfg.duplicateId);
  }

  private showHints(): void {
    const hints = gd.angler as unknown as Record<string, unknown>;
    for (const [i, { hints: names }] of LINKS.entries())
      this.updateHint(
        this.links[i]!,
        names.some(name => hints[name]),
        5,
        12,
      );
  }
}
