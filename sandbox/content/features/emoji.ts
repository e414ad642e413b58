import type { Content } from '../Content';

/** The faces of the chat: each code names the eyes and the mouth. */
const EYES = [...'圆弯闭星眨泪怒'];
const MOUTHS = [...'笑乐平哭惊吐亲歪羞牙馋困汗'];

export function write(c: Content): void {
  const codes = MOUTHS.flatMap(mouth => EYES.map(eyes => `[${eyes}${mouth}]`));
  for (const [index, code] of codes.entries()) {
    const old = `#${String(index + 1).padStart(3, '0')}`;
    c.row('emoji', old, { old, new: code });
  }
}
