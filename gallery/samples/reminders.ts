/*
 * Registers samples for windows of the reminder sort, most of them wrapped so that the player is
 * dressed before any extra data is set. The two that open a window directly skip that step.
 */
import { appOffer, playingTimeOver } from '../../src/core/doors';
import { cm, gd } from '../../src/core/live';
import { Long } from '../../src/net/Long';
import { samples } from '../game';
import { dressUp } from '../props';

const known = (prepare: () => void) => () => {
  dressUp();
  prepare();
};

/** Windows that open by themselves, or behind a reminder. */
Object.assign(samples, {
  566: known(() => {}),
  601: known(() => {
    gd.map.curMapId = 2201;
    gd.kuafu.setListData([1, 2, 3].map(sid => ({ sid, name: `s.${sid}` })));
  }),
  622: known(() => {
    // Takes the first row that belongs to activity 419; its key is text, hence the Number below.
    const [id] = Object.keys(cm.huishouQuanFu).filter(key => cm.huishouQuanFu[key]?.activityId === 419);
    gd.activity.setSingleLimitInfo([{ recycleCfgId: Number(id), times: 0, status: 1 }]);
  }),
  724: known(() =>
    gd.union.setUnionAffairApply(['听松会', '月下楼'].map((unionName, at) => ({ unionId: new Long(at + 1, 0), unionName, type: 2 }))),
  ),
  785: known(() => {}),
  815: () => appOffer.open('wd_bg2'),
  840: known(() => {
    gd.angler.retrieve = 1;
  }),
  1007: () => playingTimeOver.open({ canClose: true }),
} satisfies typeof samples);
