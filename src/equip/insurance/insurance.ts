import { type Cell, rowsOf, type Table } from '../../config/cm';
import { Item } from '../../config/item';
import type { Cover1Row } from '../../config/rows';
import { defineControl } from '../../control/defineControl';
import { cm, gd } from '../../core/live';
import { percentLines } from '../../tips/lines';
import type { AnglerData } from '../../ui/AnglerData';
import { hints, open, reset } from '../../ui/hints/hint';
import { covered, someKey } from '../../ui/hints/steps';
import type { PieceState } from '../../ui/item/pieceStates';
import { Lang } from '../../util/Lang';

declare module '../../config/rows' {
  interface Cover1Row {
    cost?: Cell;
  }
}
declare module '../../config/cm' {
  interface Cm {
    /** What insuring a slot costs, by group. */
    cover1?: Table<Table<Cover1Row>>;
  }
}

export const InsureControl = defineControl('InsureControl', {
  116002: r => gd.insure.updateInsureEquip(r, 1),
  116004: r => gd.insure.updateInsureEquip(r, 2),
  116006: r => gd.insure.updateNewInsureEquip(r),
});

const rows = hints({
  checkInsureHint: {
    flag: 'bInsureHint',
    on: ['InsurePanel', 492],
    gates: [reset, open(492, 3)],
    when: (): boolean => someKey(cm.cover1 ?? {}, group => gd.angler.checkInsureHintByGrp(group)),
    raise: 'always',
  },
});
const checks = {
  /** Whether the first slot of a group that can be insured can be paid; the others wait for it. */
  checkInsureHintByGrp(group: number): boolean {
    const rows = cm.cover1?.[group] ?? {};
    for (const place of Object.keys(rows)) {
      const worn = gd.player.getEquipByPos(Number(place));
      const slot = cm.item[worn?.itemId ?? 0]?.[Item.slot] ?? 0;
      const cost = rows[slot]?.cost;
      if (worn && cost && !(slot in gd.insure.insureSubType)) return covered(cost);
    }
    return false;
  },
} satisfies ThisType<AnglerData>;

export const insuranceHints = { ...rows, ...checks };
type InsuranceHints = typeof insuranceHints;
declare module '../../ui/AnglerData' {
  interface Hints extends InsuranceHints {}
}

const told: PieceState['told'] = ({ lid, row }) => {
  const { insureEquip, insureEquip2 } = gd.insure;
  const insured = insureEquip[lid];
  const scattered = insureEquip2[lid];
  const cover = rowsOf(cm.cover)
    .flatMap(rowsOf)
    .find(one => one.itemid === row[Item.id]);
  return [
    insured === undefined ? null : { title: '投保效果', text: percentLines(cover?.percentage) },
    insured === undefined ? null : { title: '投保说明', text: Lang.getId(418, insured) },
    scattered === undefined ? null : { title: '强散投保', text: Lang.getId(2590, scattered) },
  ];
};

export const insured: PieceState = { has: lid => gd.insure.isInsureEquip(lid), name: '保险', mark: 'grid_ic_tb', told };
