import { question } from '../../core/Answer';
import { escortResult } from '../../core/doors';
import { cm, gd } from '../../core/live';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { BagEquipRender } from '../../ui/item/BagEquipRender';
import { PopUpBase } from '../../ui/PopUpBase';
import { BoxUtil } from '../../util/BoxUtil';
import { Logic } from '../../util/Logic';
import { firstOf } from '../parts/words';
import { countsOf, hasArrived, isDoubled, isPaid, Kind, places, rewardOf, withBonus } from './carts';

/** After an escort on the own server: whether to go for the next one. */
const askAgain = question(63);
/** After an escort between servers: whether to go for the next one. */
const askAgainShared = question(140);
/** The challenge whose way leads to the escorts of the own server. */
const VALLEY = 404;

const YaBiaoResultSkin = skin('YaBiaoResultSkin', {
  frame: 'dialog',
  title: '押镖结果',
  w: 440,
  h: 330,
  parts: {
    txt_result: { size: 26, font: 'title', color: '#F4C566', stroke: 2, align: 'center', at: [0, 70], w: 440 },
    txt_note: { size: 14, align: 'center', at: [0, 110], w: 440 },
    list_items: {
      at: [30, 146],
      w: 380,
      h: 76,
      scroll: 'down',
      cell: BagEquipRender,
      layout: tile({ columns: 5, gap: 20, centered: true }),
    },
    btn_ok: { look: 'main', at: [142, 262], w: 156, h: 44 },
  },
});

/** How an escort has ended. As long as some are left, the player can go for the next one. */
export class YaBiaoResult extends withSkin(PopUpBase, YaBiaoResultSkin) {
  private readonly kind = gd.yabiao.emsType === Kind.shared ? Kind.shared : Kind.local;

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.goOn(), this.btn_ok);
  }
  private get hasMore(): boolean {
    const { made, most } = countsOf(this.kind);
    return made < most;
  }
  override refr(): void {
    const [record = {}] = escortResult.toldTo(this);
    this.txt_result.text = hasArrived(record) ? '押镖成功' : '押镖失败';
    this.txt_note.text = isPaid(record) ? '镖车已投保，获得全部奖励' : isDoubled(record) ? '双倍奖励' : '';
    this.list_items.data = BoxUtil.getItemOrBox(rewardOf(record)).map(item =>
      Object.assign(item, { count: withBonus(item.count ?? 0, record), xieIcon: isDoubled(record) ? 'txt_shuangbei' : undefined }),
    );
    this.btn_ok.label = this.hasMore ? '继续押镖' : '确 定';
  }
  private goOn(): void {
    const way = this.kind === Kind.shared ? places[Kind.shared]!.way : firstOf(cm.bossTiaoZhan[VALLEY]?.deliver);
    if (this.hasMore) (this.kind === Kind.shared ? askAgainShared : askAgain)(() => Logic.deliverToFindNpc(way));
    this.closeUI();
  }
}
