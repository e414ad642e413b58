import type { TextRun } from './text';

const TAG = /<(\/?)(font|u|a)\b([^>]*)>/gi;
const ATTRIBUTE = /([a-z]+)\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s>]+))/gi;

/** A colour as markup writes it: decimal, "0x…" or "#…". */
function toColor(text: string): number | undefined {
  const color = Number(text.replace('#', '0x'));
  return text === '' || Number.isNaN(color) ? undefined : color;
}

/** What a tag changes for the text within it. */
function lookOf(tag: string, attributes: string): Partial<TextRun> {
  if (tag === 'u') return { underline: true };
  const look: Partial<TextRun> = {};
  for (const [, name, ...values] of attributes.matchAll(ATTRIBUTE)) {
    const value = values.find(one => one !== undefined) ?? '';
    if (name === 'href') look.href = value;
    else if (name === 'color') look.color = toColor(value) ?? look.color;
    else if (name === 'size' && Number(value) > 0) look.size = Number(value);
  }
  return look;
}

const plain = (text: string): string => text.replace(/&lt;/g, '<').replace(/&gt;/g, '>').replace(/&amp;/g, '&');

/** Splits markup into runs of one look. What is no tag of ours is shown as it stands. Tables hold numbers where a text is one, and 0 for none. */
export function readMarkup(cell: string | number | null | undefined): TextRun[] {
  if (!cell) return [];
  const markup = String(cell).replace(/<br\s*\/?>/gi, '\n');
  const runs: TextRun[] = [];
  const open: { tag: string; look: Partial<TextRun> }[] = [{ tag: '', look: {} }];
  let shown = 0;
  const show = (end: number) => {
    if (end > shown) runs.push({ ...open.at(-1)!.look, text: plain(markup.slice(shown, end)) });
  };
  for (const match of markup.matchAll(TAG)) {
    show(match.index);
    shown = match.index + match[0].length;
    const tag = match[2]!.toLowerCase();
    if (!match[1]) open.push({ tag, look: { ...open.at(-1)!.look, ...lookOf(tag, match[3]!) } });
    else if (open.some(one => one.tag === tag)) while (open.pop()!.tag !== tag);
  }
  show(markup.length);
  return runs;
}
