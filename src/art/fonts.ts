/** Font families: sentences in the device's own sans, titles and big numbers in the serif, result words with the brush. */
export const FONT = {
  text: '"Noto Sans SC","Noto Sans CJK SC","PingFang SC","Microsoft YaHei",sans-serif',
  title: 'Title,"Noto Serif CJK SC",serif',
  brush: 'Brush,Title,serif',
} as const;

const FILES = { Title: 'title.woff2', Brush: 'brush.woff2' };

let loading: Promise<void> | undefined;

/** Loads the title and brush fonts once. A font that fails leaves its texts in the next family, so this always resolves. */
export function loadFonts(): Promise<void> {
  loading ??= Promise.all(Object.entries(FILES).map(([family, file]) => loadFont(family, file))).then(() => {});
  return loading;
}

async function loadFont(family: string, file: string): Promise<void> {
  if (typeof FontFace === 'undefined') return;
  try {
    document.fonts.add(await new FontFace(family, `url(${import.meta.env.BASE_URL}fonts/${file})`).load());
  } catch (error) {
    console.warn(`font "${file}" can't be loaded`, error);
  }
}
