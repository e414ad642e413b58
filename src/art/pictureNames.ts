/** What a known picture looks like and the words on it. */
export interface PictureMeaning {
  element: string;
  words: string;
}

const filledIn = ({ element, words }: PictureMeaning, ending: string): PictureMeaning => ({
  element: element.replace('#', ending),
  words: words.replace('#', ending),
});

const whole = new Map<string, PictureMeaning>();
const open: { name: string; test: RegExp; meaning: PictureMeaning }[] = [];

/**
 * Tells what pictures mean whose names say nothing. One row a meaning: "element [words] = names".
 *
 * The element is one of `elements/index.ts`. In it and in the words "#" is what the name has in place of its own "#", and `{family}` is
 * a silhouette of that family. Names of a pair of states stand in rows that differ in light.
 */
export function namePictures(rows: string): void {
  for (const row of rows.trim().split('\n')) {
    const [look, names] = row.split(' = ') as [string, string];
    const [element, words = ''] = look.split(' ') as [string, string?];
    const meaning = { element, words };
    for (const name of names.split(' ')) {
      if (name.includes('#')) open.push({ name, test: new RegExp(`^${name.replace('#', '(\\w*)')}$`), meaning });
      else whole.set(name, filledIn(meaning, ''));
    }
  }
  // The row that says most about a name wins.
  open.sort((a, b) => b.name.length - a.name.length);
}

// The pictures of the login shell; `gamePictures.ts` has those of the game.
namePictures(`
check.on = sel_yes
check.off = sel_no
tag 新服 = zara_new
tag 热 = zara_hot
tag 流畅 = zara_state2
tag 火爆 = zara_state3
tag 维护 = zara_state4
face:# = nimg_#
person:# = nimg_carrer#
`);

/** An example of each known name. */
export const exampleNames = (): string[] => [...whole.keys(), ...open.map(({ name }) => name.replace('#', '3'))];

/** The meaning of a known name; "#" is filled in. */
export function knownPicture(name: string): PictureMeaning | undefined {
  const exact = whole.get(name);
  if (exact) return exact;
  const known = open.flatMap(({ test, meaning }) => {
    const part = test.exec(name)?.[1];
    return part === undefined ? [] : [{ meaning, ending: part.replace(/^_/, '') }];
  });
  // "discount_2" is "discount_#" rather than "discount#_2" without a number.
  const { meaning, ending } = known.find(one => one.ending) ?? known[0] ?? {};
  return meaning && filledIn(meaning, ending!);
}
