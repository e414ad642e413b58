import { clipPainting } from '../art/clips';
import { type Part, partKinds, wordsOf } from '../engine/skin';
import { useClipPainter } from '../util/NameMovieClip';
import { GainRows } from './GainRows';
import { BagEquipRender } from './item/BagEquipRender';
import { UseConsumption } from './item/UseConsumption';
import { LongText } from './LongText';
import { Plaque } from './Plaque';
import { Ticker } from './Ticker';

declare module '../engine/skin' {
  interface Kinds {
    /** An item cell: of 60, or of the class that `cell` names. */
    item: BagEquipRender;
    /** A cost line. */
    cost: UseConsumption;
    /** A name that runs through its place when it is too long. */
    ticker: Ticker;
    /** The same, running slowly and without a stop. */
    marquee: Ticker;
    /** A rich text that scrolls when it is too long. */
    longText: LongText;
    /** What a level gives and what the next one will. */
    gains: GainRows;
    /** Words on a dark band. */
    plaque: Plaque;
  }
}

Object.assign(partKinds, {
  item: ({ cell: Cell = BagEquipRender }: Part) => new Cell(),
  cost: () => new UseConsumption(),
  ticker: (part: Part) => new Ticker(wordsOf(part)),
  marquee: (part: Part) => new Ticker(wordsOf(part), { pause: 0, out: 10_000 }),
  longText: (part: Part) => new LongText(wordsOf(part)),
  gains: () => new GainRows(),
  plaque: (part: Part) => new Plaque(wordsOf(part)),
});

useClipPainter(clipPainting);
