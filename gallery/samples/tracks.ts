/*
 * Makes one scene for each page of a growth track, with the player dressed and the track set to
 * the type and level in PAGES. The sample rows for the track come from the index of the content
 * tables.
 */
import { indexes } from '../../src/config/indexes';
import { featured } from '../../src/core/features';
import { gd } from '../../src/core/live';
import type { UIBase } from '../../src/ui/UIBase';
import { content, sampleRows, scenes } from '../game';
import { dressUp, pageScene } from '../props';

sampleRows.fashen = indexes.fashenIds!.fashen!(content.tables.fashenIds as never) as never;

/** Each page in the middle of its track, by its type and level. */
const PAGES: Record<string, [type: number, level: number]> = {
  WangGuanPanel: [5, 8],
  ZhanWenPanel: [6, 3],
  ChiBangPanel: [7, 20],
  JingMaiPanel: [8, 27],
  JianZhenPanel: [12, 16],
  GuardPanel: [2, 0],
  ShengJianPanel: [13, 12],
  JianZhongPanel: [15, 5],
};
for (const [name, [type, star]] of Object.entries(PAGES))
  scenes[`track ${name}`] = () => {
    const Page = featured('pages')[name] as unknown as new () => UIBase;
    // pageScene gives back a function, which is called at once because this already runs inside
    // the opening scene.
    return pageScene(Page, undefined, () => {
      dressUp();
      // Ten stars make a rank: 20 gives 2, 27 gives 3 and 0 stays 0.
      gd.fashen.updateFsData({ type, rank: Math.ceil(star / 10), star, huanhuaId: 0 });
    })();
  };
