import { js_gameVars } from '../core/settings';
import type { Button } from '../engine/Button';
import type { DisplayObject } from '../engine/DisplayObject';
import type { Image } from '../engine/Image';
import type { Label } from '../engine/Label';

/** The parts that every screen before the game has for it. */
interface Host {
  img_slts: Image;
  gro_slts: DisplayObject;
  txt_slts: Label;
  btn_closeSlts: Button;
}

/** The mark with the age from which the game may be played; a tap shows the operator's licence. */
export function showAgeNotice({ img_slts, gro_slts, txt_slts, btn_closeSlts }: Host): void {
  const { banHao, _16Url, isHUAWEI } = js_gameVars;
  const text = isHUAWEI ? banHao?.replace('16周岁', '18周岁') : banHao;
  const [, age = 16] = text?.match(/(\d+)周岁/) ?? [];
  img_slts.caption = `${age}+`;
  img_slts.source = _16Url ?? 'ui:age';
  img_slts.visible = !!(_16Url || text);
  txt_slts.text = text ?? '';
  img_slts.on('tap', () => (gro_slts.visible = true));
  btn_closeSlts.on('tap', () => (gro_slts.visible = false));
}
