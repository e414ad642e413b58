import { gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { horizontal, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import type { CellRecord } from '../../ui/item/CellRecord';
import { BagEquipRender48 } from '../../ui/item/cells';
import { PopUpBase } from '../../ui/PopUpBase';
import { met } from '../../ui/words';

/** Somebody who has fought in a battle of two camps. The name is rich text. */
export interface Combatant {
  camp: number;
  name: string;
  note?: string;
  kills: number;
  /** Points for his team. */
  bonus?: number;
  rewards?: readonly CellRecord[];
  /** He went away before the end. */
  hasLeft?: boolean;
}

const SIDE = { w: 396, h: 62 } as const;

/** The colours of both sides. */
const [OWN, OTHERS] = ['1C4357', '74291F'];

class CombatantRow extends withSkin(
  ItemRenderer<Combatant>,
  skin('KuafuTvtResultRenderSkin', {
    ...SIDE,
    parts: {
      img_ground: { ...SIDE },
      txt_name: { at: [16, 10], w: 150, size: 16 },
      txt_note: { at: [16, 34], w: 150, size: 16 },
      txt_kills: { at: [168, 20], w: 46, size: 18, font: 'title', align: 'center', color: '#F4C566' },
      txt_bonus: { at: [216, 21], w: 50, size: 15, align: 'center' },
      list_items: { at: [272, 7], cell: BagEquipRender48, layout: horizontal({ gap: 4 }) },
      img_left: { source: 'ui:seal', at: [290, 12], w: 84, h: 40, text: '已离开' },
    },
  }),
) {
  protected override dataChanged(): void {
    const { camp, name, note, kills, bonus, rewards = [], hasLeft = false } = this.data;
    this.img_ground.source = `ui:plate:${camp === gd.honourbattle.myCamp ? OWN : OTHERS}`;
    this.txt_name.html = name;
    this.txt_note.text = note;
    this.txt_name.y = note ? 10 : 21;
    this.txt_kills.text = kills;
    this.txt_bonus.html = bonus ? met(`+${bonus}`, true) : '0';
    this.img_left.visible = hasLeft;
    this.list_items.data = hasLeft ? [] : rewards;
  }
}

const side = (x: number) => ({ kind: 'list', at: [x, 156], cell: CombatantRow, layout: vertical({ gap: 8 }) }) as const;
const score = (x: number) => ({ at: [x, 76], w: SIDE.w, size: 36, font: 'title', align: 'center' }) as const;
const word = (x: number) => ({ kind: 'image', at: [x, 68], w: 64, h: 64 }) as const;
const caption = (text: string, x: number, w: number) =>
  ({ kind: 'label', style: 'small', text, at: [x, 134], w, align: 'center' }) as const;
const BattleResultSkin = skin('KuafuTvtResultSkin', {
  frame: 'window',
  title: '比赛结果',
  w: 860,
  h: 460,
  parts: {
    img_own: word(28),
    img_enemy: word(768),
    txt_own: score(24),
    txt_enemy: score(440),
    cap_kills0: caption('击杀', 24 + 168, 46),
    cap_bonus0: caption('积分', 24 + 216, 50),
    cap_kills1: caption('击杀', 440 + 168, 46),
    cap_bonus1: caption('积分', 440 + 216, 50),
    list_own: side(24),
    list_enemy: side(440),
    btn_ok: { text: '确定', look: 'main', at: [360, 396], w: 140 },
  },
});

/** How a battle of two camps has ended: the own one on the left. */
export class BattleResult extends withSkin(PopUpBase, BattleResultSkin) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.closeUI(), this.btn_ok);
  }

  /** `scores` are those of the winners and of the losers. */
  protected showBattle(fighters: readonly Combatant[], hasWon: boolean, [won, lost]: readonly [number, number]): void {
    const isOwn = ({ camp }: Combatant): boolean => camp === gd.honourbattle.myCamp;
    this.list_own.data = fighters.filter(isOwn);
    this.list_enemy.data = fighters.filter(one => !isOwn(one));
    this.txt_own.text = hasWon ? won : lost;
    this.txt_enemy.text = hasWon ? lost : won;
    for (const [image, wins] of [[this.img_own, hasWon] as const, [this.img_enemy, !hasWon] as const]) {
      image.caption = wins ? '胜' : '败';
      image.source = wins ? 'zb_s' : 'zb_b';
    }
  }
}
