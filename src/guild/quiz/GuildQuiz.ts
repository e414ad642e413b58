import { Door } from '../../core/door';
import { gd, mStage, reminders } from '../../core/live';
import { Button } from '../../engine/Button';
import { clock } from '../../engine/clock';
import { from, type WindowPart } from '../../hud/WindowPart';
import { homePlaces } from '../../ui/homePlaces';
import type { UIBase } from '../../ui/UIBase';

export const guildQuiz = new Door(578);

const QUIZ_MAP = 116;
const PLACE = { right: 180, top: 210 };

/** The guild's quiz: on its map an icon leads to it, and it opens by itself until the player closes it. */
export class GuildQuiz implements WindowPart {
  private datiIcon: Button | null = null;
  private timer = 0;

  readonly hears = [from(gd.union, { quizTime: () => this.showDaTiIcon() })];

  constructor(private readonly frame: UIBase) {}

  private showDaTiIcon(): void {
    const { union, map } = gd;
    if (!union.openDati || map.curMapId !== QUIZ_MAP) return this.close();
    this.datiIcon ??= this.makeIcon();
    clock.cancel(this.timer);
    reminders?.hideNotices();
    const closed = union.closeDaTiPanel && union.closeDaTiPanelMap === map.curMapId;
    if (!closed) guildQuiz.open();
  }

  private makeIcon(): Button {
    const icon = this.frame.addChild(
      new Button({ look: 'hudApp', text: '行会答题', icon: 'ui:activity:scroll-quill', iconSize: 54, w: 84 }),
    );
    homePlaces.stand(icon, { wish: () => ({ x: mStage.stageWidth - icon.width - PLACE.right, y: PLACE.top }) });
    return icon.on('tap', () => guildQuiz.toggle());
  }

  /** Elsewhere the quiz is over, and the reminders of other activities go on. Who closed the window sees that of the next quiz. */
  private close(): void {
    guildQuiz.close();
    Object.assign(gd.union, { closeDaTiPanel: false, closeDaTiPanelMap: gd.map.curMapId });
    this.datiIcon?.dispose();
    this.datiIcon = null;
    if (gd.union.closeActivityAvce) return;
    clock.cancel(this.timer);
    this.timer = clock.after(1000, () => reminders?.showNotices());
  }

  dispose(): void {
    clock.cancel(this.timer);
  }
}
