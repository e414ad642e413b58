/*
 * Stages sample 560 with worn gear and growth levels, and a scene of JuLingPanel at cfgId 14.
 */
import { indexes } from '../../src/config/indexes';
import { gd } from '../../src/core/live';
import { JuLingPanel } from '../../src/equip/growth/JuLingPanel';
import { content, sampleRows, samples, scenes } from '../game';
import { pageScene, wear } from '../props';

// These rows are not written by hand but derived from the content's fashenIds table by the index
// builder.
sampleRows.fashenlv = indexes.fashenIds!.fashenlv!(content.tables.fashenIds as never) as never;

samples[560] = () => {
  wear([
    [1, '沧浪阔刀'],
    [5, '沧浪战甲'],
    [4, '流火头冠'],
    [8, '流火项链'],
    [7, '青岚腰带'],
    [402, '圣光之眼'],
    [403, '半神之心'],
    [404, '流光羽翼'],
    [723, '夜明宝珠'],
    [602, '虚空纹章'],
  ]);
  // Levels are keyed by slot and repeat it as type, so both must name the same one.
  gd.forge.zhuHunData = { 402: { type: 402, level: 7 }, 404: { type: 404, level: 3 } };
  gd.forge.shenZhuData = { 1: { type: 1, level: 5 }, 5: { type: 5, level: 12 } };
  gd.xiuxian.curLevel = 3;
  gd.fashen.xingChengList = { 9: { type: 9, rank: 1, star: 6, huanhuaId: 0 }, 10: { type: 10, rank: 2, star: 20, huanhuaId: 0 } };
};

scenes['spirit gathering'] = pageScene(JuLingPanel, undefined, () => {
  gd.juling.cfgId = 14;
});
