import { careerOf, ELEMENTS, type Element, sexOf } from '.';
import { card } from './cards';
import { emoji } from './emoji';
import { creature, head, home } from './heads';
import { tile } from './tiles';
import { tree } from './tree';
import { verdict } from './verdict';

/** The elements that only the game shows. */
const game: Record<string, Element> = {
  card: { size: [146, 184], pad: 14, paint: (g, { w, h, args }) => card(g, w, h, args) },
  tile: { size: [55, 55], pad: 2, paint: (g, { w, h, args }) => tile(g, w, h, Number(args[0]) || 1, args[1] === '1') },
  tree: {
    size: [380, 440],
    paint(g, { w, h, args }) {
      const inTurn = args[0] === 'turn';
      const [foot = w / 2, top = w / 2, first = 60, pitch = 76] = args.slice(Number(inTurn)).map(Number);
      tree(g, w, h, { foot, top, first, pitch, inTurn });
    },
  },
  head: { size: [52, 52], pad: 14, paint: (g, { w, h, args }) => head(g, w, h, args[0] ?? '', Number(args[1]) || 0) },
  creature: { size: [160, 160], pad: 12, paint: (g, { w, h, args }) => creature(g, w, h, args[0] ?? '', Number(args[1]) || 0) },
  home: { size: [350, 380], pad: 2, paint: (g, { w, h, args }) => home(g, w, h, args[0] ?? '', Number(args[1]) || 0) },
  emoji: { size: [34, 34], pad: 1, paint: (g, { w, h, args }) => emoji(g, w, h, Number(args[0]) || 1) },
  verdict: {
    size: [640, 280],
    pad: 100,
    worded: true,
    paint: (g, { w, h, args: [on, ...hero], words }) => verdict(g, w, h, on === 'on', words, careerOf(hero[0]), sexOf(hero)),
  },
};
Object.assign(ELEMENTS, game);
