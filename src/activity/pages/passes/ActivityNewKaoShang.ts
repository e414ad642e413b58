import { splitNum } from '../../../config/split';
import { cm, gd } from '../../../core/live';
import { horizontal } from '../../../engine/layouts';
import { skin, withSkin } from '../../../engine/skin';
import { BagEquipRender } from '../../../ui/item/BagEquipRender';
import type { PassItem } from '../../../ui/PassRow';
import { BoxUtil } from '../../../util/BoxUtil';
import { Logic } from '../../../util/Logic';
import { passReward } from '../../hints/passes';
import type { CountdownLook } from '../Countdown';
import { PAGE } from '../head';
import { payAfterGift, payFor } from '../purchase';
import { type Tab, tabList, tabScroller } from '../TabRender';
import { ActivityKaoShang1 } from './ActivityKaoShang';
import { chosenLevels, rowOf } from './goalPass';
import { passPageParts } from './PassPage';

const ActivityNewKaoShangSkin = skin('ActivityNewKaoShangSkin', {
  ...PAGE,
  parts: {
    ...passPageParts,
    scro_tabs: tabScroller,
    list_tabs: { ...tabList, in: 'scro_tabs' },
    img_strip: { ...passPageParts.img_strip, at: [0, 146], h: 76 },
    txt_preview: { at: [14, 146], h: 76, style: 'heading', valign: 'middle', text: '大奖' },
    list_preview: { at: [66, 154], w: 386, h: 62, scroll: 'sideways', cell: BagEquipRender, layout: horizontal({ gap: 6 }) },
    txt_free: { ...passPageParts.txt_free, visible: false },
    txt_paid: { ...passPageParts.txt_paid, visible: false },
    btn_unlock: { ...passPageParts.btn_unlock, at: [466, 162], h: 44 },
    scroller: { ...passPageParts.scroller, at: [0, 228], h: 256 },
  },
});

/** Two passes with goals behind tabs; a level leads to where its goal is reached. */
export class ActivityNewKaoShang extends withSkin(ActivityKaoShang1, ActivityNewKaoShangSkin) {
  protected override readonly timeLook: CountdownLook = { rule: 'remainder', ended: () => this.showUnlock() };
  protected override readonly rules = () => undefined;
  protected override readonly coinWords = '';
  private chosen = 0;

  protected override get pass(): number {
    return this.chosen;
  }

  protected override myCreated(): void {
    super.myCreated();
    this.listen(this.list_tabs, 'change', tab => {
      this.chosen = tab.value;
      this.updateInfo();
    });
  }

  protected override ask(): void {}

  protected override updateInfo(): void {
    const passes = splitNum(this.actMsg.param).filter(pass => gd.activity.newKaoShangReward?.[pass]);
    if (!passes.includes(this.chosen)) this.chosen = passes[0] ?? 0;
    this.list_tabs.data = passes.map((value): Tab => ({ value, label: cm.activitys[value]?.name ?? '', hint: passReward(value) }));
    this.list_tabs.selectedIndex = passes.indexOf(this.chosen);
    this.list_preview.data = BoxUtil.getItemOrBox(cm.activitys[this.chosen]?.param2);
    super.updateInfo();
  }

  protected override levels(): readonly PassItem[] {
    return chosenLevels(this.pass, {
      open: level => ({ status: 99, button: '前 往', tap: () => Logic.checkLinkOpen(cm.goals[rowOf(level)?.goal ?? 0]?.link) }),
      unlock: pass => payAfterGift(pass, this.price),
    });
  }

  protected override unlock(): void {
    payFor(this.price);
  }
}
