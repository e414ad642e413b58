/** Finds, taps and reads the parts of the client's stage by their names, as a player does with finger and eyes. */
import type { Page } from 'playwright-core';

interface Seen {
  x: number;
  y: number;
  text: string;
}

/** Where a visible part is on the page, and the words on it; none when it can't be seen, also while the page loads anew. */
export const seen = (page: Page, name: string): Promise<Seen | null> => page.evaluate(find, name).catch(() => null);

/** Runs in the page. */
function find(wanted: string): Seen | null {
  interface Part {
    name: string;
    visible: boolean;
    text?: string;
    label?: string;
    width: number;
    height: number;
    children?: Part[];
    localToGlobal(x: number, y: number): { x: number; y: number };
  }
  const { zara } = window as unknown as {
    zara?: { SceneManager?: { Instance: { _stage?: Part & { pageScale: number; settle(): void } } } };
  };
  const stage = zara?.SceneManager?.Instance._stage;
  const search = (part: Part): Part | undefined =>
    part.visible
      ? ([...(part.children ?? [])].reverse().reduce<Part | undefined>((found, child) => found ?? search(child), undefined) ??
        (part.name === wanted ? part : undefined))
      : undefined;
  stage?.settle(); // what was just made stands in its place only after a frame, and frames may be slow
  const part = stage && search(stage);
  if (!part) return null;
  const { x, y } = part.localToGlobal(part.width / 2, part.height / 2);
  return { x: x * stage.pageScale, y: y * stage.pageScale, text: String(part.text ?? part.label ?? '') };
}

/** Waits until a part can be seen. */
export async function see(page: Page, name: string, timeout = 40_000): Promise<Seen> {
  for (const end = Date.now() + timeout; Date.now() < end; await page.waitForTimeout(50)) {
    const part = await seen(page, name);
    if (part) return part;
  }
  throw new Error(`"${name}" never showed`);
}

/** Taps a part as soon as it can be seen. */
export async function tap(page: Page, name: string): Promise<void> {
  const { x, y } = await see(page, name);
  await page.mouse.click(x, y);
}
