import type { ActivityRow } from '../../config/rows';
import { activityPage, rules } from '../../core/doors';
import { gd } from '../../core/live';
import type { NewsId, Subject } from '../../core/Subject';
import { type Part, skin, withSkin } from '../../engine/skin';
import { endHelpWith } from '../../ui/help';
import { UIBase } from '../../ui/UIBase';
import { ActivityTimeUtil } from '../ActivityTimeUtil';
import { type CountdownLook, showTimeLeft } from './Countdown';
import { headParts, PAGE, showHead } from './head';

/** Pages can give them other places. */
const parts: Record<keyof typeof headParts, Part> = headParts;

/** A page of the hub with the usual head: what its activity is called, how long it lasts, and what it is about. */
export class ActivityPage extends withSkin(UIBase, skin('ActivityPageSkin', { ...PAGE, parts })) {
  actMsg!: ActivityRow;
  /** How the time that is left is told. */
  protected readonly timeLook: CountdownLook = {};
  /** Said before the time of an activity that hasn't begun; without it the rest of the time is told from the first look on. */
  protected readonly opening: string = '';
  /** Its red dot calls the player once a day, to have a look. */
  protected readonly callsOnce: boolean = false;
  /** What the question mark explains: a configured text by its number, or a text of the activity. None: no question mark. */
  protected readonly rules: () => number | string | undefined = () => undefined;

  /** The head is wired first: pages have `myCreated` to themselves. */
  protected override setOther(): void {
    this.touchChildren = false;
    this.addAutoEventListener(this.explain, this.img_desc);
    endHelpWith(this);
    super.setOther();
  }

  /** Whose page it is; without an activity the page stays empty. */
  protected get activity(): ActivityRow | undefined {
    return activityPage.toldTo(this)[0];
  }

  /** An empty page hears nothing, counts no seconds, and takes no touches. */
  override update(id: NewsId, data: unknown, sender: Subject): void {
    if (this.actMsg) super.update(id, data, sender);
  }
  override eachSecond(run: () => void): number {
    return super.eachSecond(() => this.actMsg && run());
  }

  override refr(): void {
    const { activity } = this;
    if (!activity) return;
    this.actMsg = activity;
    this.touchChildren = true;
    this.ask();
    this.tellHead();
    this.showPage();
    this.img_desc.visible = Boolean(this.rules());
    this.updateInfo();
    this.showTime();
    if (this.callsOnce) gd.activity.see(activity.id);
  }

  /** Asks the server for what the page shows and the hub hasn't asked for. */
  protected ask(): void {}

  /** What the activity is called, and what it is about. */
  protected tellHead(): void {
    showHead(this, this.actMsg);
  }

  /** What stays as it is while the page is open. */
  protected showPage(): void {}

  /** What changes with the stores. */
  protected updateInfo(): void {}

  protected showTime(): void {
    const opening = this.opening ? ActivityTimeUtil.checkActivityLastTime(this.actMsg) : undefined;
    if (opening && !opening.open) this.txt_time.text = this.opening + opening.timelimit;
    else showTimeLeft(this, this.actMsg, this.timeLook);
  }

  private explain(): void {
    const text = this.rules();
    if (typeof text === 'string') rules.toggle(0, text);
    else if (text) rules.toggle(text);
  }
}
