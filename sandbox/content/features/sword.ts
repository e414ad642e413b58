import { bless, gainsOf, wordsOf } from '../blessing';
import type { Content } from '../Content';
import { homeButton } from '../homeButton';
import { First, LORDS } from '../lords';
import { levels, openAt } from '../steps';

const PUZZLES = ['惊鸿', '游龙', '断水', '归尘', '照夜'];
const PARTS = ['剑锋', '剑刃', '剑脊', '剑穗', '剑格', '剑柄'];
const LEVELS = 10;
/** The last puzzle knows grades in place of levels. */
const GRADES = ['优秀', '完美'];
const TIERS = 5;
const BUFF = 6660;

const FLOORS = ['初入剑界', '听风崖', '断剑谷', '万剑林'];
const BOSSES = 5;
const REALM = 48;
const PLACES = 48_000;
const NEED = 480_100;
const INTENT = 15;

/** The flying sword: its puzzles, and the realm whose floors they open. */
export function write(c: Content): void {
  writePuzzles(c);
  writeRealm(c);
  homeButton(c, { id: 436, name: '飞剑', icon: 'shining-sword', data: '436', from: 10, move2: 1 });
  c.row('lang', 9915, '剑界共有四层，每层五位首领。<br>集齐飞剑拼图、提升剑意，即可前往更深处。<br>归属次数用尽后，击败首领不再获得奖励。');
}

function writePuzzles(c: Content): void {
  const [crystal, feather] = ['赤晶', '灵羽'].map(name => c.id('item', name));
  for (const [at, groupname] of PUZZLES.entries()) {
    const puzzle = at + 1;
    const isGraded = puzzle === PUZZLES.length;
    const piece = (part: number) =>
      levels(isGraded ? GRADES.length : LEVELS, level => ({
        groupname,
        typename: `${groupname}${PARTS[part]}`,
        showtype: isGraded ? 2 : 1,
        cost: `${part % 2 ? feather : crystal}#${level * puzzle}`,
        attribute: part % 2 ? `1#${level * puzzle * 60}|7#${level * 3}` : `4#${level * puzzle * 3}|5#${level * puzzle * 5}`,
        ...(level > 2 && { percentage: `1#${level * 10}` }),
      }));
    c.row('pintu', puzzle, Object.fromEntries(PARTS.map((_, part) => [part + 1, piece(part)])));
    const tier = (level: number) => {
      const buff = BUFF + at * 10 + level;
      bless(c, buff, groupname, 'sword-array', { 攻击: level * puzzle * 10 });
      // Its first grade tells of itself, and the second one through its buff.
      const own = { 生命: level * puzzle * 200 };
      if (isGraded) {
        const words = { showtype: 2, lv: level, txt1: ` ${GRADES[0]}`, txt2: ` ${GRADES[1]}`, txt3: wordsOf(own) };
        return level > 1 ? { ...words, buff } : { ...words, attribute: gainsOf(own) };
      }
      return { showtype: 1, txt2: ` ${groupname}${level}重`, txt3: `六块拼图达到${level}级`, buff };
    };
    c.row('pintusuit', puzzle, { 6: levels(isGraded ? GRADES.length : TIERS, tier) });
  }
}

function writeRealm(c: Content): void {
  const needs = (floor: number): string => {
    if (!floor) return String(openAt(0));
    const [puzzle, intent] = [NEED + floor, NEED + 10 + floor];
    c.row('conditions', puzzle, { conditionType: 338, conditionParam: `${floor}#1`, txt: `集齐${PUZZLES[floor - 1]}拼图` });
    c.row('conditions', intent, { conditionType: 245, conditionParam: `${INTENT}#${floor * 10}#9999`, txt: `剑意达到${floor * 10}级` });
    return `${puzzle}&${intent}`;
  };
  for (const [floor, showText1] of FLOORS.entries()) {
    const condition = needs(floor);
    for (let at = 0; at < BOSSES; at++) {
      const id = PLACES + floor * 10 + at;
      const lord = (floor + at) % LORDS.length;
      c.row('xingdou', id, {
        id,
        groupId: REALM,
        param: floor + 1,
        name: LORDS[lord]!.name,
        showText1,
        condition,
        xscondition: '',
        map: First.field + lord,
        monsterId: First.monster + lord,
        deliver1: First.field + lord,
        showRewards: First.box + lord,
      });
    }
  }
  c.refers('pintu', 'cost', 'item', 'cost');
}
