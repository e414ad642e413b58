import { gd, mStage, ncm } from '../../core/live';
import { ShachengmibaoModel } from '../../net/modules/ShachengmibaoModel';
import { gameHeight } from '../../ui/gameHeight';
import type { UIBase } from '../../ui/UIBase';
import { Html } from '../../util/Html';
import { getCol } from '../../util/logic/colours';
import { CaiJiProgressCtrl, type ProgressRecord } from '../small/CaiJiProgressCtrl';
import { from, type WindowPart } from '../WindowPart';

const DIGGING = '挖宝中';
/** The map whose treasures are told to the zone when they are out. */
const CASTLE_TREASURE = 89213;

/** A bar while the character gathers, digs or holds a place. */
export class GatherProgress implements WindowPart {
  private caijiPro: CaiJiProgressCtrl | null = null;

  readonly hears = [
    from(gd.arpgInst, {
      begin: (record: ProgressRecord) => this.begin(record),
      stopped: () => this.end(),
    }),
    from(gd.player, {
      // Who dies has gathered nothing.
      died: () => this.close(),
    }),
  ];

  constructor(private readonly frame: UIBase) {}

  private begin(record: ProgressRecord): void {
    this.caijiPro ??= this.frame.addChild(new CaiJiProgressCtrl());
    this.caijiPro.showProgress(record);
    this.onResize();
  }

  private close(): void {
    this.caijiPro?.dispose();
    this.caijiPro = null;
  }

  private end(): void {
    const { caijiPro } = this;
    if (!caijiPro) return;
    this.close(); // at once, since what follows ends the gathering once more
    const { miningTargetUid } = gd.arpgInst;
    if (caijiPro.typeStr === DIGGING) gd.arpgInst.chestDug();
    if (gd.map.curMapId === CASTLE_TREASURE && miningTargetUid) {
      ShachengmibaoModel.ins().send1(miningTargetUid);
      ncm.err(Html.str('采集完成', getCol(83)));
      gd.arpgInst.gathered();
    }
  }

  onResize(): void {
    this.caijiPro?.setPosition((mStage.stageWidth - this.caijiPro.width) / 2, gameHeight() - 236);
  }
}
