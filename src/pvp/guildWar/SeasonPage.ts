import { bandsOf } from '../../art/elements/stages';
import { gd } from '../../core/live';
import type { DisplayObject } from '../../engine/DisplayObject';
import type { Label } from '../../engine/Label';
import { type Part, skin, withSkin } from '../../engine/skin';
import { UIBase } from '../../ui/UIBase';
import { met } from '../../ui/words';
import { guildWarRules } from '../doors';
import { warriors } from './sides';

export const PAGE = { w: 744, h: 480 } as const;
const BANDS = bandsOf(PAGE.h);

/** What lies over a page between two seasons. They are the last parts of its skin. */
export const seasonParts = {
  img_next: { source: 'ui:stage.camp', ...PAGE, visible: false },
  grp_next: { ...PAGE, touch: false, visible: false },
  txt_next: { style: 'screenTitle', text: '下届争霸 敬请期待', size: 30, w: PAGE.w, h: BANDS.top, valign: 'middle', visible: false },
  txt_opens: {
    at: [0, PAGE.h - BANDS.foot],
    w: PAGE.w,
    h: BANDS.foot,
    size: 20,
    font: 'title',
    align: 'center',
    valign: 'middle',
    color: '#F4EAD3',
    visible: false,
  },
} as const satisfies Record<string, Part>;

/** The words that lead to the guide of the battles. */
export const guideLink = { w: 120, h: 36, size: 16, valign: 'middle' } as const satisfies Part;
export function linkGuide(page: UIBase, label: Label): void {
  label.touchEnabled = true;
  label.html = `<u>${met('查看战场攻略', true)}</u>`;
  page.addAutoEventListener(() => guildWarRules.toggle(), label);
}

/** A page about the season that runs. */
export class SeasonPage extends withSkin(UIBase, skin('SeasonPageSkin', { ...PAGE, parts: seasonParts })) {
  /** What makes room for the announcement. */
  private readonly hidden: DisplayObject[] = [];

  protected override myCreated(): void {
    this.hear(gd.serverWar, { cleaned: this.refr });
  }

  override refr(): void {
    const { isBetweenSeasons } = gd.serverWar;
    this.announceNext(isBetweenSeasons);
    if (!isBetweenSeasons) this.showSeason();
  }
  protected showSeason(): void {}

  /** Shows nothing but the announcement; `opens` says when the season begins, where that is known. */
  protected announceNext(isNext: boolean, opens = ''): void {
    const announcement: DisplayObject[] = [this.img_next, this.grp_next, this.txt_next, this.txt_opens];
    this.txt_opens.html = opens;
    for (const part of this.hidden.splice(0)) part.visible = true;
    if (isNext) this.hidden.push(...this.children.filter(part => part.visible && !announcement.includes(part)));
    for (const part of this.hidden) part.visible = false;
    for (const part of announcement) part.visible = isNext;
    if (isNext && !this.grp_next.children.length) warriors(this.grp_next, { w: PAGE.w, feet: PAGE.h * 0.84, high: 260 });
  }
}
