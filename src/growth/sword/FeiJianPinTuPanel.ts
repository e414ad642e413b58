import { entriesOf } from '../../config/cm';
import { hubPage } from '../../core/doors';
import { cm, gd, ncm } from '../../core/live';
import { Group } from '../../engine/Group';
import { Label } from '../../engine/Label';
import { vertical } from '../../engine/layouts';
import { Rect } from '../../engine/Shape';
import { skin, withSkin } from '../../engine/skin';
import { PintuModel } from '../../net/modules/PintuModel';
import { costLine, PAGE } from '../../ui/growthSlots';
import { covered } from '../../ui/hints/steps';
import { SIDE_TABS, SideTab, type SideTabRecord } from '../../ui/SideTab';
import { UIBase } from '../../ui/UIBase';
import { CommonUtils } from '../../util/CommonUtils';
import type { PintuRow } from '../../util/conditions/growth';
import { bonusAndLater, gainsAndLater, gainText } from '../../util/gains';
import { isFifth, JOINTS, PUZZLE, PuzzlePiece, placeOf } from './PuzzlePiece';
import { PIECES, suitText } from './suitText';

declare module '../../util/conditions/growth' {
  interface PintuRow {
    /** What the puzzle is called, on the first level of its first piece; and the piece. */
    groupname?: string;
    typename?: string;
  }
}

const X = SIDE_TABS + 8;
const HALF = { w: 234, h: 190 };
const TEXTS = PUZZLE.h + 14;
const PANEL = { x: X + 80, y: 42, w: 320, h: 400 };

const PinTuSkin = skin('FeiJianPinTuPanelSkin', {
  ...PAGE,
  parts: {
    scro_tabs: { w: SIDE_TABS, h: PAGE.h },
    list_tabs: { in: 'scro_tabs', cell: SideTab, layout: vertical({ gap: 4 }) },
    grp_puzzle: { at: [X, 0], w: PUZZLE.w, h: PUZZLE.h },
    img_gains: { at: [X, TEXTS], source: 'ui:inset', ...HALF },
    lab_gains: { at: [X + 12, TEXTS + 10], style: 'heading', text: '拼图属性' },
    txt_gains: { kind: 'longText', at: [X + 12, TEXTS + 38], w: HALF.w - 20, h: HALF.h - 46, pitch: 22 },
    txt_full0: { at: [X + 12, TEXTS + 38], style: 'dim', text: '尚未激活拼图' },
    img_suit: { at: [X + HALF.w + 12, TEXTS], source: 'ui:inset', ...HALF },
    lab_suit: { at: [X + HALF.w + 24, TEXTS + 10], style: 'heading', text: '集齐效果' },
    txt_suit: { kind: 'longText', at: [X + HALF.w + 24, TEXTS + 38], w: HALF.w - 20, h: HALF.h - 46, pitch: 22 },
    grp_piece: { at: [PANEL.x, PANEL.y], w: PANEL.w, h: PANEL.h, visible: false },
    img_shade: { in: 'grp_piece', at: [-PANEL.x, -PANEL.y], source: 'ui:backdrop', ...PAGE },
    img_panel: { in: 'grp_piece', source: 'ui:tip.4', w: PANEL.w, h: PANEL.h },
    btn_hide: { in: 'grp_piece', at: [PANEL.w - 27, -11], look: 'close' },
    txt_name: { in: 'grp_piece', at: [16, 14], w: PANEL.w - 60, style: 'heading', size: 19 },
    grp_picture: { in: 'grp_piece', at: [16, 48], w: PANEL.w - 32, h: 110 },
    txt_piece: { in: 'grp_piece', kind: 'longText', at: [16, 170], w: PANEL.w - 28, h: 120, pitch: 22 },
    btn_up: { in: 'grp_piece', at: [184, 340], look: 'main', w: 120 },
  },
});
/** A piece in its panel is this much smaller. */
const SMALL = 0.6;
/** Grades have names in place of levels. */
const GRADES = ['', '优秀', '完美'];
const COUNTED = 1;

/** The row of a piece as it stands. A table may start at level 0, which still isn't active. */
const activeRow = (group: number, piece: number): PintuRow | undefined => {
  const level = gd.pintu.getPinTuLv(group, piece);
  return level > 0 ? cm.pintu[group]?.[piece]?.[level] : undefined;
};
const marked = (level: number, { showtype }: PintuRow): string => {
  const words = showtype === COUNTED ? `${level}级` : GRADES[level];
  return words ? `[${words}]` : '';
};

interface PuzzleTab extends SideTabRecord {
  group: number;
}

/** Puzzles of the flying sword: each of six pieces is activated and raised, and a whole puzzle gives more. */
export class FeiJianPinTuPanel extends withSkin(UIBase, PinTuSkin) {
  private group = 1;
  /** The piece whose panel was opened last. */
  private piece = 1;
  private readonly pieces = PIECES.map(() => new PuzzlePiece());
  private readonly marks = PIECES.map(() => new Label({ size: 14, bold: true, color: '#FFF0C4', stroke: 2, align: 'center' }));
  private readonly picture = new PuzzlePiece();

  protected override myCreated(): void {
    // The fifth piece lies below the others, which reach over it.
    for (const at of [5, 1, 2, 3, 4, 6]) {
      const piece = this.grp_puzzle.addChild(this.pieces[at - 1]!);
      const place = placeOf(at);
      piece.setPosition(place.x, place.y);
      this.listen(piece, 'tap', ({ stageX, stageY }) => {
        const { x, y } = piece.globalToLocal(stageX, stageY);
        this.openPiece(at === 3 && isFifth(x, y) ? 5 : at);
      });
    }
    this.drawJoints();
    this.picture.scale = SMALL;
    this.grp_picture.addChild(this.picture);
    this.listen(this.list_tabs, 'change', tab => this.showGroup((tab as PuzzleTab).group));
    this.addAutoEventListener(() => PintuModel.ins().send1(this.group, this.piece), this.btn_up);
    this.addAutoEventListener(() => this.closePiece(), this.btn_hide, this.img_shade);

    this.hear(gd.pintu, { pieces: this.renew });
    this.hear(gd.bag, { items: this.renew });
  }
  private renew(): void {
    this.showTabs();
    this.drawGroup();
    if (this.grp_piece.visible) this.openPiece(this.piece);
  }
  override refr(): void {
    this.group = hubPage.toldTo(this)[2] || 1;
    this.showTabs();
    this.list_tabs.selectedIndex = this.group - 1;
    CommonUtils.showInViewport(this.scro_tabs, 54, this.group - 1);
    this.showGroup(this.group);
  }

  private showTabs(): void {
    this.list_tabs.data = entriesOf(cm.pintu).map(([key, pieces]): PuzzleTab => {
      const group = Number(key);
      return { group, title: pieces[1]?.[1]?.groupname, red: gd.pintu.getPinTuHintByGroup(group) };
    });
  }
  private showGroup(group: number): void {
    this.group = group;
    this.closePiece();
    this.drawGroup();
  }

  private drawJoints(): void {
    const joints = this.grp_puzzle.addChild(new Group());
    joints.touchChildren = false;
    for (const [x, y, w, h] of JOINTS) joints.addChild(new Rect(w, h, 0x0c1318)).setPosition(x, y);
    for (const [i, mark] of this.marks.entries()) {
      const [x, y, w, h] = placeOf(i + 1).foot;
      mark.width = w;
      joints.addChild(mark).setPosition(x, y + h - 26);
    }
  }
  private drawGroup(): void {
    const { group } = this;
    const active = PIECES.flatMap(piece => activeRow(group, piece) ?? []);
    for (const [i, picture] of this.pieces.entries()) {
      const row = activeRow(group, i + 1);
      picture.show(group, i + 1, !!row);
      this.marks[i]!.text = row ? marked(gd.pintu.getPinTuLv(group, i + 1), row) : '';
      this.updateHint(picture, gd.pintu.getPinTuHint(group, i + 1), 18, 6);
    }
    const attribute = CommonUtils.getNewAttr(active.map(row => row.attribute));
    const percentage = CommonUtils.getNewAttr(active.map(row => row.percentage));
    this.txt_gains.html = gainText({ attribute, percentage }, true);
    this.txt_full0.visible = active.length === 0;
    this.txt_suit.html = suitText(group);
  }

  /** Opens the panel of a piece: what it gives now and later, and what the next level costs. */
  protected openPiece(piece: number): void {
    const levels = cm.pintu[this.group]?.[piece];
    if (!levels) return ncm.err('敬请期待');
    this.piece = piece;
    const level = gd.pintu.getPinTuLv(this.group, piece);
    const [now, next] = [activeRow(this.group, piece), levels[level + 1]];
    const row = now ?? next;
    const rank = row?.showtype === COUNTED ? `lv.${now ? level : level + 1}` : '';
    this.grp_piece.visible = true;
    this.picture.show(this.group, piece, !!now);
    this.picture.x = (this.grp_picture.width - this.picture.width * SMALL) / 2;
    this.txt_name.text = `${row?.typename ?? ''}${rank}`;
    this.txt_piece.html = [gainsAndLater(now, next), bonusAndLater(now?.percentage, next?.percentage)].filter(Boolean).join('\n');
    this.btn_up.label = !next ? '已满级' : now ? '升 级' : '激 活';
    this.btn_up.enabled = !!next;
    this.addUseConsumption(costLine(next?.cost), 16, 304, true, this.grp_piece);
    this.updateHint(this.btn_up, covered(next?.cost));
  }
  private closePiece(): void {
    this.grp_piece.visible = false;
  }
}
