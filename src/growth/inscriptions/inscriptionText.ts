import { splitNum } from '../../config/split';
import { cm } from '../../core/live';
import { CommonUtils } from '../../util/CommonUtils';
import { Html } from '../../util/Html';

const BLUE = 0x00e4ff;
const PINK = 0xff66cc;

/** What an inscription gives: attributes, shares, and a special effect. */
export function inscriptionText(itemId: number): string {
  const row = cm.mingwen[itemId];
  if (!row) return '';
  const [skill = 0] = splitNum(row.skillSpecel);
  const words = cm.skillSpecial[skill]?.desc;
  return [
    CommonUtils.attrText(row.attribute, { nameColor: BLUE, valueColor: BLUE }),
    CommonUtils.getpreceAttr(row.percentage, BLUE, BLUE)
      .map(({ name, attribute }) => name + attribute)
      .join('    '),
    words && Html.str(words, PINK),
  ]
    .filter(Boolean)
    .join('\n');
}
