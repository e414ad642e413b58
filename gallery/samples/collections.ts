import { indexes } from '../../src/config/indexes';
import { gd } from '../../src/core/live';
import { XiangYaoPuPanel } from '../../src/growth/collections/XiangYaoPuPanel';
import { addRows, content, scenes } from '../game';
import { pageScene } from '../props';

const { tujian1, tujian1id } = indexes.tujianIds!;
const entries = content.tables.tujianIds as never;
addRows({ tujian1: tujian1!(entries) as never, tujian1id: tujian1id!(entries) as never });

scenes['collection book'] = pageScene(XiangYaoPuPanel, undefined, () => {
  const eid = [1, 2, 3, 11, 12, 13, 15];
  gd.tujian.updateTuJianData([{ type: 1, eid, level: [1, 1, 1, 5, 3, 2, 1] }]);
});
