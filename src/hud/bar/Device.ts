import { bridge } from '../../core/bridge';
import { gd } from '../../core/live';
import { js_gameVars } from '../../core/settings';
import { clock } from '../../engine/clock';
import type { Part, PartsOf } from '../../engine/skin';
import type { UIBase } from '../../ui/UIBase';
import { getCol } from '../../util/logic/colours';
import { from, type WindowPart } from '../WindowPart';

export const deviceParts = {
  wifiGro: { w: 90, h: 18, left: 8, bottom: 32, touch: false },
  img_wifi: { w: 14, h: 14, at: [0, 2], in: 'wifiGro' },
  mstxt: { kind: 'label', size: 12, stroke: 1.5, at: [18, 0], h: 18, valign: 'middle', in: 'wifiGro' },
  img_time: { w: 18, h: 18, right: 62, top: 6, in: 'grp_bottom_r' },
  txt_time: { size: 12, color: '#E1DAC0', right: 24, top: 1, h: 28, valign: 'middle', in: 'grp_bottom_r' },
} as const satisfies Record<string, Part>;

type Bar = UIBase & PartsOf<typeof deviceParts>;

/** The channel of the app's facts about the device. */
const DEVICE = 'deviceInfo';
/** The clock needs a strip whose left piece is wider than this. */
const ROOM_FOR_CLOCK = 480;
/** Colours of a delay: good, fair, bad. */
const DELAYS: readonly (readonly [below: number, color: number])[] = [
  [100, 79],
  [200, 90],
  [Number.POSITIVE_INFINITY, 82],
];

/** What the player wants to know of the device: how fast the zone answers, and what time it is. */
export class Device implements WindowPart {
  readonly hears = [from(gd.serv, { heartbeat: () => this.updateNetWorkMs() })];

  constructor(private readonly bar: Bar) {
    this.updateNetWorkMs();
    this.updateTime();
    bar.eachSecond(() => this.updateTime());
    if (js_gameVars.isAdroid) this.updateDeviceInfo();
  }

  private updateNetWorkMs(): void {
    const delay = Math.min(999, Math.round(gd.serv.networkData));
    const { networkStr } = globalThis as { networkStr?: string };
    this.bar.mstxt.text = `${delay}ms`;
    this.bar.mstxt.color = getCol(DELAYS.find(([below]) => delay < below)![1]);
    this.bar.img_wifi.source = networkStr === 'wifi' ? 'wifi' : 'unwifi';
  }

  private updateTime(): void {
    const { txt_time, img_time } = this.bar;
    const now = new Date(clock.wall);
    const text = ` ${now.getHours()}:${String(now.getMinutes()).padStart(2, '0')}`;
    if (text === txt_time.text) return;
    txt_time.text = text;
    img_time.source = `y_h5h_t_${Math.floor(now.getHours() / 6)}`;
  }

  /** Asks the app for what it tells of the device; nothing of it shows yet. */
  private updateDeviceInfo(): void {
    const ask = (action: string) => bridge.call(DEVICE, JSON.stringify({ action }));
    ask('listenDeviceInfoChanged');
    bridge.on(DEVICE, message => console.log(`message form native : ${message}`));
    ask('getCurrentBatteryInfo');
  }

  onResize(width: number): void {
    const { txt_time, img_time } = this.bar;
    txt_time.visible = img_time.visible = Math.floor(width / 2) - 139 > ROOM_FOR_CLOCK;
  }
}
