import { Capability } from '../core/Capability';
import { Button } from '../engine/Button';
import { clock } from '../engine/clock';
import { Group } from '../engine/Group';
import { Label, type LabelOptions } from '../engine/Label';
import { ItemRenderer, List } from '../engine/List';
import { vertical } from '../engine/layouts';
import { loadedFiles } from '../engine/resources';
import { Scroller } from '../engine/Scroller';
import { Rect } from '../engine/Shape';
import { CacheManager } from '../scene/cache/CacheManager';

declare module '../core/settings' {
  interface StartSettings {
    /** The key for the day's events opens a page with what is held in memory. */
    loadInfoTest?: boolean;
  }
}

const MB = 1_048_576;
const SIZE = { w: 908, h: 512 } as const;
const LIST = { x: 30, y: 270, w: SIZE.w - 60, h: SIZE.h - 330 } as const;
const ROW = { least: 40, padding: 20 } as const;
/** So long the whole of a line is shown. */
const SHOWN = 3000;
const TEXT: LabelOptions = { size: 24, color: '#F4EAD3' };

/** A file in memory. It lights up under the finger. */
class FileRow extends ItemRenderer<string> {
  private readonly ground = this.addChild(new Rect(LIST.w, ROW.least, 0x4a3b22, 1));
  private readonly divider = this.addChild(new Rect(LIST.w, 1, 0x3e5763, 1));
  private readonly text = this.addChild(new Label({ size: 20, color: '#E1DAC0', wrap: true }));

  protected override createChildren(): void {
    this.ground.visible = this.ground.touchEnabled = false; // what comes under the finger would take its end
    this.text.width = LIST.w;
    this.on('begin', () => this.light(true));
    for (const end of ['end', 'outside', 'cancel'] as const) this.on(end, () => this.light(false));
  }
  private light(isOn: boolean): void {
    this.ground.visible = isOn;
  }
  protected override dataChanged(): void {
    this.text.text = this.data;
    this.divider.visible = this.itemIndex > 0;
    const height = Math.max(ROW.least, this.text.textHeight + ROW.padding);
    this.setSize(LIST.w, height);
    this.ground.height = height;
    this.text.y = (height - this.text.textHeight) / 2;
  }
}

/** For developers: which picture files are held in memory, and how much room they and the figures take. */
export class LoadInfoTest extends Group {
  private readonly current = this.write(30, 80);
  private readonly clears = this.write(450, 80);
  private readonly limits = this.write(30, 120);
  private readonly count = this.write(30, 160);
  private readonly list = new List<string>(FileRow, vertical({ gap: 5 }));
  private readonly scroller = new Scroller(this.list);
  private full: Group | null = null;
  private timer = 0;

  constructor() {
    super();
    this.setSize(SIZE.w, SIZE.h);
    this.touchArea = true;
    this.addChildAt(new Rect(SIZE.w, SIZE.h, 0x111b22, 0.95), 0);
    this.write(0, 16, '资源加载信息').style({ size: 28, bold: true, align: 'center' }).width = SIZE.w;
    this.write(30, 210, '当前已加载列表：');
    this.scroller.bounces = false;
    this.addChild(this.scroller).setPosition(LIST.x, LIST.y).setSize(LIST.w, LIST.h);
    this.list.on('itemTap', ({ item }) => this.showFullUrl(String(item)));
    const close = this.addChild(new Button({ look: 'close' }));
    close.setPosition(SIZE.w - 44, 4).on('tap', this.close, this);
    this.limits.text = `ActionMax:${Capability.ActionCacheMax / MB}M  LazyMax:${Capability.LazyCacheMax / MB}M`;
    this.getCacheListInRES();
  }

  private write(x: number, y: number, text = ''): Label {
    return this.addChild(new Label({ ...TEXT, text })).setPosition(x, y);
  }

  /** Reads anew what is in memory. */
  getCacheListInRES(): void {
    const files = loadedFiles().map(({ key, width, height }) => ({ key, size: (width * height * 4) / MB }));
    for (const { key } of files) console.log('缓存内容：', key);
    this.updateData(files.map(({ key, size }) => `${key} ${size.toFixed(2)}M`));
    this.clears.text = `清理次数：${files.reduce((sum, { size }) => sum + size, 0)}`;
  }
  updateData(lines: readonly string[]): void {
    this.current.text = `当前：${CacheManager.Instance.cacheSize / MB}`;
    this.count.text = `当前列表项数量：${lines.length}`;
    this.list.data = lines;
    this.scroller.scrollV = 0;
  }

  /** Shows the whole of a line for a while, in place of the one before. */
  showFullUrl(line: string): void {
    console.log('完整URL:', line);
    this.full?.dispose();
    const box = this.addChild(new Group()).setPosition(LIST.x, SIZE.h - 50);
    box.addChild(new Rect(LIST.w, 40, 0x263944, 1));
    box.addChild(new Label({ size: 20, color: '#FFF0C4', text: `完整URL: ${line}` })).setPosition(8, 8).width = LIST.w - 16;
    this.full = box;
    clock.cancel(this.timer);
    this.timer = this.after(SHOWN, () => box.dispose());
  }

  close(): void {
    console.log('关闭LoadInfoTest页面，开始清理资源...');
    this.dispose();
    console.log('LoadInfoTest页面已关闭，资源已清理');
  }
}
