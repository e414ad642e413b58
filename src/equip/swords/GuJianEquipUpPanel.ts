import { rowsOf } from '../../config/cm';
import { cm, gd, ncm } from '../../core/live';
import { List } from '../../engine/List';
import { horizontal } from '../../engine/layouts';
import { EquipModel } from '../../net/modules/EquipModel';
import { nextOpen, payable } from '../../ui/hints/steps';
import { pictureCell } from '../../ui/pictureCell';
import { TextPanel } from '../../ui/TextPanel';
import { simpleGainText } from '../../util/gains';
import { Html } from '../../util/Html';
import { ink } from '../../util/logic/colours';
import { DETAIL, LevelPage, type LevelView } from '../levels/LevelPage';
import type { LevelEntry } from '../levels/LevelRow';
import { SWORD_SLOTS } from './sockets';

const NAME = 0xb1ae9a;
const OPEN = 0x00ff33;
const TO_COME = 0x9d9d9d;
/** Five marks tell the level: first lit, then once more in another colour. */
const PIPS = 5;
const [OFF, FIRST, SECOND] = ['ui:star.off', 'ui:star.on', 'ui:star.on:E59BFF'];

export function pipsOf(level: number): string[] {
  const reached = level > 0 && level % PIPS === 0 ? PIPS : level % PIPS;
  const [lit, other] = level > PIPS ? [SECOND, FIRST] : [FIRST, OFF];
  return Array.from({ length: PIPS }, (_, pip) => (pip < reached ? lit! : other!));
}

/** What the levels of a slot add to its sockets. */
export function socketNote(slot: number, level: number): string {
  const sockets = cm.strengthengujian[slot]?.[level]?.fushi || rowsOf(cm.strengthengujian[slot]).find(row => row.fushi)?.fushi;
  if (!sockets) return '';
  return level >= PIPS ? Html.str(`孔位+${sockets}`, OPEN) : Html.str(`5阶激活\n孔位+${sockets}`, TO_COME);
}

/** Raises the worn demon pieces; from a level on they get more sockets. */
export class GuJianEquipUpPanel extends LevelPage {
  private readonly pips = new List<string>(pictureCell(20), horizontal({ gap: 8 }));
  private readonly about = new TextPanel(300, 180);

  protected override myCreated(): void {
    super.myCreated();
    this.addChild(this.pips).setPosition(DETAIL.x + 128, 180);
    this.addChild(this.about).setPosition(DETAIL.x + 44, 20);
    this.btn_question.visible = true;
    this.addAutoEventListener(() => {
      const { key = 0, level = 0 } = this.entry ?? {};
      const text = cm.strengthengujian[key]?.[level || 1]?.txt;
      if (text) this.about.show('说明', text);
      else ncm.err('这个部位没有装备');
    }, this.btn_question);

    this.hear(gd.player, {
      swords: () => {
        this.fill();
        this.scrollTo(this.equipList.selectedIndex);
      },
    });
    this.hear(gd.bag, { items: () => this.fill() });
  }
  override refr(): void {
    this.fill(0);
  }

  protected override get detail() {
    return [...super.detail, this.pips];
  }
  protected override entries(): LevelEntry[] {
    return SWORD_SLOTS.flatMap(slot => {
      const piece = gd.player.equipInfo[slot];
      const levels = cm.strengthengujian[slot];
      if (!piece?.itemId || !levels) return [];
      const level = piece.zhuLingLevel ?? 0;
      const next = nextOpen(levels, level);
      return { key: slot, slot, level, name: '', caption: `${level}阶`, canRise: !!next && payable(next.cost) };
    });
  }

  protected override tell({ key, level }: LevelEntry): LevelView {
    const levels = cm.strengthengujian[key];
    const next = levels?.[level + 1];
    this.pips.data = pipsOf(level);
    return {
      now: simpleGainText(levels?.[level], true, NAME, ink.plain),
      next: simpleGainText(next, false, NAME, ink.good),
      hasNext: !!next,
      cost: next?.cost,
      note: socketNote(key, level).replace('\n', ' '),
    };
  }

  protected override raise({ key }: LevelEntry): void {
    EquipModel.ins().send68(key);
  }
}
