import type { Cell } from '../../config/cm';
import { getpreceAttr } from '../../util/common/attrLists';
import { getAttr } from '../../util/common/attrText';
import { getCol } from '../../util/logic/colours';

/** What something adds: its attributes, then those in percent, one a line. */
export function gainLines(attribute: Cell, percentage?: Cell, nameColor = getCol(46), valueColor = nameColor): string {
  const shares = getpreceAttr(percentage, nameColor, valueColor).map(line => line.name + line.attribute);
  return [getAttr(attribute, true, nameColor, valueColor), ...shares].filter(Boolean).join('\n');
}
