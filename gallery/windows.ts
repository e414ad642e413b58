import { installArt } from '../src/art/install';
import { ConfigManager } from '../src/config/ConfigManager';
import { feature } from '../src/core/features';
import { goLive, ncm } from '../src/core/live';
import { UIData } from '../src/core/UIData';
import { openStage } from '../src/engine/page';
import { AlertDialog } from '../src/ui/AlertDialog';
import '../src/ui/frames';
import { baseLayer } from '../src/ui/MainLayer';
import { NoticeManager } from '../src/ui/notice/NoticeManager';
import { PopCommon } from '../src/ui/PopCommon';
import { UIManager } from '../src/ui/UIManager';

await installArt();
const stage = await openStage(document.getElementById('stage')!);
goLive({ mStage: stage, gd: {} as never });
ConfigManager.init();
baseLayer.initContainer(stage);
class Demo extends PopCommon {
  protected override myCreated(): void {
    super.myCreated();
    this.radioName = ['装备', '状态', '属性', '技能', '法宝', '圣灵'];
  }
  protected override onRadioSelected(value: number): void {
    this.changePage(null, this.radioName[value]);
    super.onRadioSelected(value);
  }
}
feature({ windows: { 501: Demo } });
UIManager.create().init();
NoticeManager.create();
Object.assign(globalThis, { AlertDialog, UIData });
uimShow();
function uimShow(): void {
  (globalThis as never as { uim: UIManager }).uim.show(501, new UIData(null, 2));
  ncm.err('活动已结束');
  ncm.show('获得 宝石 ×20');
  setTimeout(
    () =>
      AlertDialog.showAlert(
        '确定花费 <font color="0xFFE400">500元宝</font> 重置挑战次数吗？',
        '提示',
        ['取消', '确定'],
        null,
        true,
        true,
        true,
      ),
    400,
  );
}
