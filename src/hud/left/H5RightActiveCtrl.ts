import { gd, mStage } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { UIBase } from '../../ui/UIBase';
import { Logic } from '../../util/Logic';
import { MobileNewTaskAlert } from '../task/MobileNewTaskAlert';

/** Left edge of the main group while it is out; its parts begin as far before it. */
const OUT = 37;
const TOP = 150;

const H5RightActiveCtrlSkin = skin('H5RightActiveCtrlSkin', {
  parts: {
    grp_main: { at: [OUT, TOP] },
    head: { kind: 'image', source: 'ui:glass', w: 212, h: 28, at: [-OUT, 0], in: 'grp_main' },
    taskGroup: { at: [-OUT, 28], in: 'grp_main' },
  },
});

/** What stands at the left edge of the home screen: tasks, team and targets, and the buttons above them. */
export class H5RightActiveCtrl extends withSkin(UIBase, H5RightActiveCtrlSkin) {
  private taskpanel?: MobileNewTaskAlert;

  override refr(): void {
    this.bindSubject(gd.player, gd.task);
    this.setTask();
  }

  private setTask(): void {
    this.taskpanel ??= this.taskGroup.addChild(new MobileNewTaskAlert());
    this.taskpanel.show();
  }

  override onResize(): void {
    this.setPosition(Logic.isMiniGame() ? Logic.getMiniGameSafeAreaTop() : mStage.safeLeft, 0);
  }
}
