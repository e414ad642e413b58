/** Font families: sentences in the device's own sans, titles and big numbers in the serif, result words with the brush. */
export const FONT = {
  text: '"Noto Sans SC","Noto Sans CJK SC","PingFang SC","Microsoft YaHei",sans-serif',
  title: 'Title,ShellTitle,TitleRest,"Noto Serif CJK SC",serif',
  brush: 'Brush,Title,ShellTitle,TitleRest,serif',
} as const;

/** The login shell starts with the few signs of its own texts; those of the game's come with it, and at last what names may hold. */
const FILES = {
  shell: { ShellTitle: 'shell.woff2', Brush: 'brush.woff2' },
  game: { Title: 'title.woff2' },
  rest: { TitleRest: 'title-rest.woff2' },
};
export type FontSet = keyof typeof FILES;

const loading: Partial<Record<FontSet, Promise<unknown>>> = {};

/** Loads the fonts of a set, or all, once. A font that fails leaves its texts in the next family, so this always resolves. */
export async function loadFonts(set?: FontSet): Promise<void> {
  for (const name of set ? [set] : (Object.keys(FILES) as FontSet[]))
    loading[name] ??= Promise.all(Object.entries(FILES[name]).map(([family, file]) => loadFont(family, file)));
  await (set ? loading[set] : Promise.all(Object.values(loading)));
}

async function loadFont(family: string, file: string): Promise<void> {
  if (typeof FontFace === 'undefined') return;
  try {
    document.fonts.add(await new FontFace(family, `url(${import.meta.env.BASE_URL}fonts/${file})`).load());
  } catch (error) {
    console.warn(`font "${file}" can't be loaded`, error);
  }
}
