import { splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import type { Point } from '../../engine/DisplayObject';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { addresses } from '../../engine/resources';
import { ShownClip } from '../../ui/figures/ShownClip';
import { lay, THICK } from './lines';
import { NODE, TianFuBigIcon, TianFuIcon } from './TianFuIcon';

/** So long is the operator's animation of a lit line. */
const CLIP = 85;

/** A line between two nodes: the operator's light runs along a lit one. */
class TalentLine extends Group {
  private readonly thread = this.addChild(new Image(null, 1, THICK));
  private readonly light = this.addChild(new Group());
  private readonly clip = new ShownClip(this.light, { x: 0, y: -6 });

  show(panel: number, isLit: boolean, from: Point, to: Point): void {
    lay(this, from, to);
    this.thread.width = this.width;
    this.light.scaleX = this.width / CLIP;
    const picture = `tf_line_${panel}_1`;
    this.thread.source = isLit && !addresses.of(picture) ? 'ui:thread.on' : picture;
    this.clip.show(isLit ? `tianf_line_${panel}` : '');
  }
}

/** The nodes of one panel at their places, and the lines to what each needs. */
export class TalentGraph {
  private readonly nodes = new Map<number, TianFuIcon | TianFuBigIcon>();
  private readonly lines = new Map<string, TalentLine>();

  constructor(
    private readonly nodeGroup: Group,
    private readonly lineGroup: Group,
  ) {}

  draw(page: number, panel: number): void {
    const shown = Object.keys(cm.tianf[page]?.[panel] ?? {}).map(Number);
    for (const [node, cell] of this.nodes) cell.visible = shown.includes(node);
    for (const node of shown) this.place(page, panel, node);
    for (const line of this.lines.values()) line.visible = false;
    for (const node of shown) {
      const condition = cm.tianf[page]?.[panel]?.[node]?.[0]?.condition;
      for (const way of splitText(condition, '|')) this.join(page, panel, node, Number.parseInt(way, 10));
    }
  }

  showHints(): void {
    for (const cell of this.nodes.values()) if (cell.visible) cell.showHint();
  }

  private place(page: number, panel: number, node: number): void {
    const row = gd.tianf.rowOf(page, panel, node);
    const [x, y, scale] = gd.tianf.tianfuDianPos[node - 1] ?? [0, 0, 1];
    if (!row) return;
    let cell = this.nodes.get(node);
    if (!cell) this.nodes.set(node, (cell = this.nodeGroup.addChild(row.model ? new TianFuBigIcon() : new TianFuIcon())));
    Object.assign(cell, { x, y, scale });
    // Levels are as large below small nodes.
    Object.assign(cell.txt_level, { scale: 1 / scale, x: (NODE - cell.txt_level.width / scale) / 2 });
    cell.data = row;
  }

  /** The line from a node to one that it needs. Two that need each other share it. */
  private join(page: number, panel: number, node: number, before: number): void {
    const [from, to] = [this.centre(before), this.centre(node)];
    if (!from || !to) return;
    const key = [node, before].sort((a, b) => a - b).join('_');
    let line = this.lines.get(key);
    if (!line) this.lines.set(key, (line = this.lineGroup.addChild(new TalentLine())));
    const isLit = [node, before].every(one => gd.tianf.getTianFLevel(page, panel, one) > 0);
    line.show(panel, isLit, from, to);
    line.visible = true;
  }
  private centre(node: number): Point | undefined {
    const cell = this.nodes.get(node);
    const half = NODE / 2;
    return cell?.visible ? { x: cell.x + half * cell.scaleX, y: cell.y + half * cell.scaleY } : undefined;
  }
}
