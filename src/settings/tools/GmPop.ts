import { type Key, keyboard } from '../../core/keyboard';
import { cm, gd, mStage, uim } from '../../core/live';
import { Button } from '../../engine/Button';
import { Label } from '../../engine/Label';
import { ItemRenderer } from '../../engine/List';
import { tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { Long } from '../../net/Long';
import { ChatModel } from '../../net/modules/ChatModel';
import { PopUpBase } from '../../ui/PopUpBase';

/** A member of a value that is looked into. */
interface Member {
  key: string;
  value: unknown;
}

class GmObjectRender extends ItemRenderer<Member> {
  private readonly label = new Label({ size: 14, color: '#E1DAC0' });

  protected override createChildren(): void {
    this.setSize(240, 24);
    this.addChild(this.label).setSize(240, 24);
  }
  protected override dataChanged(): void {
    this.label.text = this.data?.key;
  }
}

const GmPopSkin = skin('GmPopSkin', {
  frame: 'window',
  title: 'GM',
  w: 900,
  h: 560,
  parts: {
    grp_cmds: { at: [20, 64], layout: tile({ columns: 6, gap: 6, columnWidth: 138, rowHeight: 34 }) },
    list_g: { at: [20, 192], w: 250, h: 346, scroll: 'down', cell: GmObjectRender, layout: vertical({ gap: 2 }) },
    img_well: { source: 'ui:inset', at: [282, 192], w: 598, h: 294 },
    scroll: { kind: 'scroller', at: [294, 202], w: 574, h: 274 },
    content: { kind: 'group', in: 'scroll' },
    txt_console: { in: 'content', w: 574, wrap: true, pitch: 20 },
    input: { kind: 'input', at: [282, 496], w: 400, h: 42 },
    btn_submit: { text: '发送', look: 'main', at: [692, 495], w: 92, h: 44 },
    btn_clear: { text: '清空', look: 'quiet', at: [792, 495], w: 88, h: 44 },
  },
});

const ANSWER = 6002;
const WORLD = 1;
const MARK = '@';
const ESCAPE = 'Escape';

/** The console of the game masters: the zone obeys whom it knows as one. */
export class GmPop extends withSkin(PopUpBase, GmPopSkin) {
  static readonly layerArr = [
    'sceneLayer',
    'mainLayer',
    'commonLayer',
    'upDownLayer',
    'popLayer',
    'messageLayer',
    'storyLayer',
    'tipLayer',
  ] as const;
  /** What the buttons say, and behind "$" what they send, where that differs. */
  static readonly Cmds = [
    ...['清空背包', '时间', '查看开服时间', '查看合服时间', 'reloadAll', '生产1Y金币$生产 1 100000000', '生产100W元宝$生产 2 1000000'],
    ...['升100级', '转生10级', '测试副本', '挂机', '跳过主线', '测试寻路102', '查看遗失资源', '开关打印cmd消息'],
    ...['生产100WTharrow币$生产 20 1000000', 'kill'],
  ];
  private readonly _history: string[] = [];
  private _curHistory = 0;
  /** The names of the keys since the last Escape. */
  private keynum = '';

  protected override myCreated(): void {
    this.hear(ChatModel.ins(), { [ANSWER]: (answer: unknown) => this.print(`${this.txt_console.text}\n${[answer].flat().join(' ')}`) });
    for (const [at, command] of GmPop.Cmds.entries()) {
      const [text = '', sent = text] = command.split('$');
      const button = this.grp_cmds.addChild(new Button({ text, look: 'quiet', w: 138, h: 34 }));
      button.name = `btn${at}`;
      button.on('tap', () => this.send(sent));
    }
    this.list_g.data = membersOf({ gd, cm, uim });
    this.listen(this.list_g, 'itemTap', ({ item }) => this.look(item));
    this.listen(this.input, 'complete', () => this.submit());
    this.addAutoEventListener(this.submit, this.btn_submit);
    this.addAutoEventListener(() => this.print(''), this.btn_clear);
    keyboard.take(this, key => this.press(key));
  }

  private print(text: string): void {
    this.txt_console.text = text;
    mStage.settle();
    this.scroll.scrollV = this.scroll.maxV;
  }

  private send(command: string): void {
    ChatModel.ins().send3(Long.Zero, WORLD, MARK + command, [], []);
  }

  private submit(): void {
    const { text } = this.input;
    if (!text) return;
    this.send(text);
    this._history.push(text);
    this._curHistory = 0;
    this.input.text = '';
  }

  /** Walks into an object; everything else is printed. */
  private look({ key, value }: Member): void {
    if (typeof value === 'object' && value !== null) this.list_g.data = membersOf(value);
    else this.txt_console.text = `${key}:${value}`;
    this.scroll.scrollV = 0;
  }

  /** No key reaches what lies behind: Escape begins and ends the number of a window. */
  private press({ key }: Key): true {
    if (key === 'Enter') this.submit();
    if (key === 'ArrowUp') this.recall(1);
    if (key === 'ArrowDown' && this._curHistory > 1) this.recall(-1);
    if (key === ESCAPE) this.openTyped();
    this.keynum += key;
    return true;
  }

  private recall(step: 1 | -1): void {
    const line = this._history.at(-(this._curHistory + step));
    if (line === undefined) return;
    this._curHistory += step;
    this.input.text = line;
  }

  /** Escape, the number of a window and Escape open it. */
  private openTyped(): void {
    const type = Number(this.keynum.split(ESCAPE)[1]);
    if (Number.isInteger(type) && type !== 0) uim.show(type);
    gd.player.showFirstOffers();
    gd.recharge.firstChargeChanged();
    this.keynum = '';
  }
}

const membersOf = (value: object): Member[] => Object.entries(value).map(([key, member]) => ({ key, value: member }));
