import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Capability } from '../core/Capability';
import { Door } from '../core/door';
import { generalPurchase, worldBossResult } from '../core/doors';
import { GameEvent, GameEventCenter } from '../core/GameEventCenter';
import { cm, gd, uim } from '../core/live';
import { UIData } from '../core/UIData';
import { letTell } from '../data/letTell';
import type { RadioButton } from '../engine/Button';
import { apart, boxOf } from '../engine/box';
import { Image } from '../engine/Image';
import { Rect } from '../engine/Shape';
import type { Stage } from '../engine/Stage';
import { skin, withSkin } from '../engine/skin';
import { Press } from '../net/Press';
import { Logic } from '../util/Logic';
import { AlertDialog, AlertDlgManager } from './AlertDialog';
import { backKey } from './backKey';
import { homePlaces } from './homePlaces';
import { LongText } from './LongText';
import { baseLayer } from './MainLayer';
import { PopCommon } from './PopCommon';
import { PopUpBase } from './PopUpBase';
import { TabCommon } from './TabCommon';
import { TextPanel } from './TextPanel';
import type { TabCell } from './tabs';
import '../game/features';
import { testWindows } from './testWindows';
import { UIBase } from './UIBase';
import { UIManager } from './UIManager';

const TYPE = 5000;
const NAMES = ['背包', '仓库', '', '圣灵'];
/** Rows that only a player of level 100 passes. */
const closed = { openCondition: 1, openCondition1: 1, tips: '达到100级开启' };
const conditions = { 1: { conditionType: 1, conditionParam: 100 } };

const Dialog = withSkin(PopUpBase, skin('TestDialogSkin', { frame: 'dialog', w: 400, h: 300, parts: {} }));

/** A window that remembers what it showed. */
class Host extends PopCommon {
  shown: number[] = [];
  protected override myCreated(): void {
    super.myCreated();
    this.radioName = NAMES;
  }
  protected override onRadioSelected(value: number): void {
    this.shown.push(value);
    super.onRadioSelected(value);
  }
}
class Page extends TabCommon {
  shown: number[] = [];
  protected override myCreated(): void {
    super.myCreated();
    Object.assign(this, { parentType: TYPE, parentIndex: 1 });
    this.radioName = NAMES;
  }
  protected override onRadioSelected(value: number): void {
    this.shown.push(value);
    super.onRadioSelected(value);
  }
}
const captions = ({ radioList }: PopCommon | TabCommon) => radioList!.cells.map(cell => (cell as TabCell).radio.label);

let world: ReturnType<typeof testWindows>;
const start = (openLevel: Record<number, unknown> = {}) => {
  world = testWindows({ open_level: { ...openLevel }, conditions });
  gd.player.level = 60;
};
beforeEach(() => start());
afterEach(() => {
  world.close();
  delete UIManager.bindingrelation[TYPE];
});

test.each([12, 80])('a window that opens on the last of %i tabs shows this tab, and the first one when that is asked for again', count => {
  const Full = class extends PopCommon {
    protected override myCreated(): void {
      super.myCreated();
      this.setSize(400, 500);
      this.radioName = Array.from({ length: count }, (_, tab) => `第${tab}页`);
    }
  };
  const { scro, radioList } = world.open(Full, new UIData(null, count - 1));
  const last = radioList!.cells.at(-1)!;
  expect(scro!.scrollV).toBeGreaterThan(0);
  expect(last.y - scro!.scrollV).toBeLessThan(scro!.height);
  const again = world.open(Full);
  expect([again.scro!.scrollV, again.occupation!.selectedValue]).toEqual([0, 0]);
});

test.each([
  ['the first tab', {}, undefined, 0],
  ['the asked tab, also behind a gap', {}, 3, 3],
  ['the first open tab', { 0: closed }, undefined, 1],
  ['the asked tab even when it is closed', { 1: closed }, 1, 1],
])('a tabbed window starts with %s', (_, gates, asked, first) => {
  start({ [TYPE]: gates });
  const host = world.open(Host, new UIData(null, asked));
  expect([host.shown, host.occupation!.selectedValue, captions(host)]).toEqual([[first], first, ['背包', '仓库', '圣灵']]);
});

test.each([
  ['when the player has risen', () => letTell(gd.player, 'risen')],
  ['with a new day', () => letTell(gd.serv, 'day')],
])('neither a window nor a page with tabs begins with one that is hidden; it comes %s', (_, comes) => {
  start({ [TYPE]: { 0: { conceal: 1 } }, [100 * TYPE + 1]: { 0: { conceal: 1 } } });
  for (const View of [Host, Page]) {
    const view = world.open<Host | Page>(View);
    expect([view.shown, captions(view)]).toEqual([[1], ['仓库', '圣灵']]);
    gd.player.level = 100;
    comes();
    expect(captions(view)).toEqual(['背包', '仓库', '圣灵']);
    gd.player.level = 60;
    uim.hide(TYPE);
  }
});

test('a link that names no tab of a window opens the first one, and a window that lacks what it is about closes again', () => {
  const { currSelectRadioIndex, occupation } = world.open(Host, new UIData(null, 9));
  expect([currSelectRadioIndex, occupation!.selectedValue]).toEqual([0, 0]);
  const door = new Door<[name: string]>(TYPE + 1);
  class About extends Dialog {
    override refr(): void {
      door.neededBy(this);
    }
  }
  const stands = (data?: UIData) => {
    world.open(About, data, door.type);
    return [!!door.window, uim.getLayerByUIType(door.type).children.some(one => one instanceof About)];
  };
  expect([stands(), stands(door.tell('甲')), stands()]).toEqual([
    [false, false],
    [true, true],
    [false, false],
  ]);
});

test('a full window that closes itself at once gives the home screen back', () => {
  class Over extends PopCommon {
    protected override myCreated(): void {
      super.myCreated();
      this.closeUI();
    }
  }
  expect([world.open(Over), Capability.onBack]).toEqual([undefined, 0]);
});

test.each([
  ['447', false],
  ['447#1', false],
  ['809#1', false],
  ['3038#99', false],
  ['3038#1', true],
])('a link that makes no sense is refused with a word to the operator: "%s"', (link, opens) => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  Logic.checkLinkOpen(link);
  world.pass();
  expect([uim.open.length > 0, warn.mock.calls.map(([what]) => what)]).toEqual([opens, opens ? [] : [`window ${link} can't be opened:`]]);
});

test.each([
  ['both characters', closed],
  ['the first alone', { ...closed, openCondition1: '' }],
])('a tab that is closed to %s is refused with its reason, and the page stays', (_, row) => {
  start({ [TYPE]: { 3: row } });
  const host = world.open(Host);
  const [, storage, sacred] = host.radioList!.cells as TabCell[];
  world.tap(sacred!.radio);
  expect([host.shown, host.occupation!.selectedValue, world.notices]).toEqual([[0], 0, [['err', '达到100级开启']]]);
  world.tap(storage!.radio);
  expect([host.shown, host.occupation!.selectedValue, host.realIndex]).toEqual([[0, 1], 1, 1]);
});

test('a page puts its closed tabs last', () => {
  start({ [100 * TYPE + 1]: { 0: closed } });
  class Outer extends Host {
    protected override onRadioSelected(value: number): void {
      this.changePage(new Page());
      super.onRadioSelected(value);
    }
  }
  const outer = world.open(Outer);
  const page = outer.page as Page;
  expect([captions(page), page.shown]).toEqual([['仓库', '圣灵', '背包'], [1]]);
  outer.closeUI();
  expect(page.disposed).toBe(true);
});

test('each type has one window: showing it again hands over the argument', () => {
  class Plain extends Dialog {
    got: unknown[] = [];
    override refr(): void {
      this.got.push(this.opd?.data);
    }
  }
  const first = world.open(Plain, new UIData('a'));
  expect(world.open(Plain, new UIData('b'))).toBe(first);
  expect(first.got).toEqual(['a', 'b']);
  world.uim.showOrHide(TYPE);
  expect([world.uim.getUI(TYPE), first.disposed]).toEqual([undefined, true]);
  expect(world.uim.showOrHide(TYPE)).toBeInstanceOf(Plain);
});

test('what closes before its first picture is never filled', () => {
  const fill = vi.fn();
  class Plain extends Dialog {
    override refr = fill;
  }
  UIManager.bindingrelation[TYPE] = Plain;
  world.uim.show(TYPE);
  world.uim.hide(TYPE);
  world.pass(1000);
  expect(fill).not.toHaveBeenCalled();
});

test('a window is seen once it is filled, unless its owner has hidden it meanwhile', () => {
  UIManager.bindingrelation[TYPE] = Dialog;
  const seen = [true, false].map(stays => {
    const window = uim.show(TYPE)!;
    const before = window.view.visible;
    if (!stays) window.visible = false;
    world.pass();
    const { visible } = window.view;
    uim.hide(TYPE);
    return [before, visible];
  });
  expect(seen).toEqual([
    [false, true],
    [false, false],
  ]);
});

test('a tap on a window that is not filled yet does nothing, the next one counts, and a key fills it before', () => {
  const asked: unknown[] = [];
  class Offer extends withSkin(
    PopUpBase,
    skin('TestOfferSkin', { frame: 'dialog', w: 300, h: 200, parts: { btn_buy: { look: 'main', at: [90, 90] } } }),
  ) {
    private row?: { id: number };
    protected override myCreated(): void {
      this.addAutoEventListener(() => asked.push(this.row!.id), this.btn_buy);
    }
    override refr(): void {
      this.row = { id: asked.length };
    }
  }
  UIManager.bindingrelation[TYPE] = Offer;
  const open = () => {
    const window = uim.show(TYPE) as Offer;
    world.stage.settle();
    return window;
  };
  const window = open();
  world.tap(window.btn_buy);
  const before = [...asked];
  world.pass();
  world.tap(window.btn_buy);
  uim.hide(TYPE);
  open();
  Capability.mobileUI = false;
  world.stage.emit('keyDown', { key: 'Enter', keyCode: 13 } as never);
  Capability.mobileUI = true;
  expect([before, asked]).toEqual([[], [0, 1]]);
});

test('a closed window hears no store and holds no timer', () => {
  const heard = vi.fn();
  class Watching extends Dialog {
    protected override myCreated(): void {
      super.myCreated();
      this.hear(gd.player, heard);
    }
    override refr(): void {
      this.every(1000, heard);
    }
  }
  world.open(Watching);
  gd.player.setTotalPower(0);
  expect(heard).toHaveBeenCalledTimes(1);
  world.uim.hide(TYPE);
  gd.player.setTotalPower(0);
  world.pass(3000);
  expect(heard).toHaveBeenCalledTimes(1);
});

test('a page that its window forgot hears no store either', () => {
  const heard = vi.fn();
  class Inner extends withSkin(UIBase, skin('TestPageSkin', { w: 100, h: 100, parts: {} })) {
    protected override myCreated(): void {
      this.hear(gd.player, heard);
    }
  }
  class Outer extends Dialog {
    override refr(): void {
      this.addChild(new Inner()).show();
    }
  }
  world.open(Outer);
  world.pass();
  world.uim.hide(TYPE);
  gd.player.setTotalPower(0);
  expect(heard).not.toHaveBeenCalled();
});

test('a page answers by the names of the news, in the order of its answers, while it is shown', () => {
  const heard: string[] = [];
  const note = (word: string) => (data: unknown) => void heard.push(`${word} ${data}`);
  class Inner extends withSkin(UIBase, skin('TestPageSkin', { w: 100, h: 100, parts: {} })) {
    protected override myCreated(): void {
      this.hear(gd.bag, { items: note('first') });
      this.hear(gd.player, { bag: note('never') }); // has the number of the bag's news
      this.hear(gd.bag, { items: note('second'), money: note('money') });
    }
  }
  const inner = new Inner();
  class Outer extends Dialog {
    override refr(): void {
      this.addChild(inner).show();
      letTell(gd.bag, 'items', 'too early');
    }
  }
  world.open(Outer);
  world.pass();
  letTell(gd.bag, 'items', 1);
  inner.hide();
  letTell(gd.bag, 'money', 2);
  inner.show();
  letTell(gd.bag, 'money', 3);
  expect(heard).toEqual(['first 1', 'second 1', 'money 3']);
});

test('windows that cover the home screen of a phone are counted, those beside each other are not', () => {
  const counts: number[] = [];
  const types = [5000, 5001, 501, 541];
  for (const type of types) {
    world.open(Host, null, type);
    counts.push(Capability.onBack);
  }
  for (const type of types) {
    world.uim.hide(type);
    world.uim.hide(type);
    counts.push(Capability.onBack);
    delete UIManager.bindingrelation[type];
  }
  expect(counts).toEqual([1, 2, 2, 2, 1, 0, 0, 0]);
});

test.each([
  ['Esc on a desktop closes the window on top', false, 5001],
  ['Esc does nothing on a phone', true, undefined],
])('%s', (_, phone, closes) => {
  world.open(Host, null, 5000);
  world.open(Host, null, 5001);
  Capability.mobileUI = phone;
  world.stage.emit('keyDown', { key: 'Escape' } as never);
  expect([5000, 5001].filter(type => !world.uim.getUI(type))).toEqual(closes ? [closes] : []);
  Capability.mobileUI = true;
  const [front, behind] = phone ? [5001, 5000] : [5000, 0];
  expect([world.uim.touchBackClose(), world.uim.touchBackClose()]).toEqual([front, behind]);
});

test('a tap beside a tooltip or a dialog closes it, and leaves the window below, also when it is a double tap', () => {
  const tips = { curTip: { parent: {} } as object | null, closeTip: () => {} };
  world.open(class extends PopCommon {}, null, 5000);
  world.open(class extends PopCommon {}, null, 5001);
  world.open(Dialog, null, generalPurchase.type);
  const result = worldBossResult.type; // the way out of a fight: only its own buttons close it
  world.open(Dialog, null, result);
  const seen: number[][] = [];
  const tap = (wait: number, types = false) => {
    const map = baseLayer.get('sceneLayer');
    world.stage.touches.begun++;
    world.stage.field = types ? ({} as Stage['field']) : null;
    map.emit('begin', {} as never);
    world.stage.field = null;
    map.emit('tap', {} as never);
    seen.push(world.uim.open.map(({ uiType }) => uiType));
    world.pass(wait);
  };
  tap(500, true); // puts the keyboard away
  tips.closeTip = () => {
    tips.curTip = null;
  };
  world.live({ tips: tips as never });
  for (const wait of [100, 500, 500, 500]) tap(wait);
  const all = [result, generalPurchase.type, 5000, 5001];
  expect(seen).toEqual([all, all, all, [result, 5000, 5001], [result]]);
});

test('of full windows on a phone only the one in front shows its tabs', () => {
  const shown = () => [5000, 5001].filter(type => (world.uim.getUI(type) as Host | undefined)?.scro?.visible);
  const [below] = [world.open(Host, null, 5000), world.open(Host, null, 5001)];
  (below as unknown as { showRadio(): void }).showRadio(); // the player has risen
  const seen = [shown()];
  world.uim.show(5000);
  seen.push(shown());
  world.uim.hide(5000);
  seen.push(shown());
  expect(seen).toEqual([[5001], [5000], [5001]]);
});

test.each([
  ['was opened after it', [5000, generalPurchase.type, 5001], 5001],
  ['has come back to the front', [5001, 5000, generalPurchase.type], 5001],
])('a tap beside a window that hides a dialog and %s closes only the window', (_, types, front) => {
  const tap = () => {
    world.stage.touches.begun++;
    baseLayer.get('sceneLayer').emit('tap', {} as never);
    return world.uim.open.map(({ uiType }) => uiType);
  };
  for (const type of types) world.open(type === generalPurchase.type ? Dialog : class extends PopCommon {}, null, type);
  world.uim.show(front);
  world.pass(500);
  const seen = [tap(), tap()]; // the second one out of habit
  for (let times = 0; times < 2; times++) {
    world.pass(500);
    seen.push(tap());
  }
  const behind = [generalPurchase.type, 5000];
  expect(seen).toEqual([behind, behind, [5000], []]);
});

test('the back key of a phone closes what lies in front, one thing at a time, and leaves the page when nothing is open', () => {
  world.close();
  /** The page before the game, the game, and what the game has added. */
  let entries: unknown[] = ['before', null];
  let at = 1;
  /** The key skips the game once it adds something without a tap since the last press. */
  let tapped = false;
  let skips = false;
  const heard: Record<string, (event: { button: number }) => void> = {};
  const tap = () => {
    tapped = true;
    skips = false;
    heard.pointerup!({ button: 0 });
  };
  const go = (by: number) => {
    at += by;
    tapped = false;
    heard.popstate!({ button: 0 });
  };
  const press = () => go(skips ? -at : -1);
  const page = {
    get state() {
      return entries[at];
    },
    pushState(state: unknown) {
      skips ||= !tapped;
      entries = [...entries.slice(0, ++at), state];
    },
    go,
  };
  vi.stubGlobal('history', page);
  vi.stubGlobal('addEventListener', (event: string, run: () => void) => {
    heard[event] = run;
  });
  start();
  backKey.listen();
  const seen: unknown[] = [];
  const look = () => seen.push([at, AlertDlgManager.ins.asks, ...world.uim.open.map(({ uiType }) => uiType)]);
  tap();
  for (const type of [5001, 5000]) world.open(Dialog, null, type);
  AlertDialog.showAlert('真的吗？');
  look();
  for (let times = 0; times < 3; times++) {
    press();
    world.pass();
    look();
  }
  go(1); // forward, where nothing is
  look();
  world.open(Dialog, null, 5000).closeUI(); // by a tap: the page that may load now must not be called back
  world.uim.updateTime();
  world.pass();
  look();
  world.close();
  start(); // the page was loaded again
  backKey.listen();
  world.open(Dialog, null, 5000);
  look();
  press();
  look();
  press();
  look();
  vi.unstubAllGlobals();
  expect(seen).toEqual([
    [21, true, 5000, 5001],
    [20, false, 5000, 5001],
    [19, false, 5001],
    [18, false],
    [19, false],
    [19, false],
    [19, false, 5000],
    [18, false],
    [0, false],
  ]);
});

test('a browser that refuses entries for the back key is asked once, not with each picture', () => {
  const pushState = vi.fn(() => {
    throw new Error('too many');
  });
  vi.stubGlobal('history', { state: null, pushState });
  vi.stubGlobal('addEventListener', () => {});
  backKey.listen();
  world.open(Dialog, null, 5000);
  world.pass(200);
  vi.unstubAllGlobals();
  expect([pushState.mock.calls.length, world.told().length]).toEqual([1, 1]);
});

test('NPC windows exclude each other, and a change of the map closes them', () => {
  world.open(Dialog, null, 698);
  world.open(Dialog, null, 617);
  expect(world.uim.open.map(view => view.uiType)).toEqual([617]);
  world.uim.hideArpgEnterUI();
  expect(world.uim.open).toEqual([]);
});

const [home, battle] = [1, 7];
test.each([
  ['a play', { map: {}, mapPlay: { [battle]: {} } }],
  ['a contest', { map: { [battle]: { duplicate: 1 } }, mapPlay: {} }],
])('the way home spares the window to which one comes back from %s, once, unless it was closed before', (_, tables) => {
  UIManager.bindingrelation[590] = Host;
  world.live({ cm: { ...cm, duplicate: {}, ...tables } as never });
  gd.map.curMapId = battle;
  const change = (mapId: number) => {
    gd.map.curMapId = mapId;
    world.uim.hideArpgEnterUI();
    return !!world.uim.getUI(590);
  };
  world.uim.showWayBack(590);
  const first = [change(home), change(home)];
  gd.map.curMapId = battle;
  world.uim.showWayBack(590);
  const again = change(battle);
  world.uim.showWayBack(590);
  world.uim.hide(590);
  world.uim.show(590);
  expect([first, again, change(home)]).toEqual([[true, false], false, false]);
  world.uim.showWayBack(590); // who is home already goes to the next fight from here
  expect(change(battle)).toBe(false);
});

test('an offer stands beside a window that darkens the rest, and keeps off its tabs', () => {
  class Dark extends PopUpBase {
    protected override myCreated(): void {
      this.setSize(600, 500).showRect();
      this._rect?.on('tap', () => {});
      this.addChild(new Rect(50, 500).setPosition(600, 0)).on('tap', () => {});
    }
  }
  const window = world.open(Dark, null, 5001);
  const offer = world.stage.addChild(new Rect(140, 190));
  homePlaces.stand(offer, { wish: () => ({ x: 700, y: 260 }), above: true });
  const { x } = window.localToGlobal(650, 0);
  expect([offer.visible, offer.x >= x]).toEqual([true, true]);
});

test('an offer is out of the way of a window at once when that opens: a tap on a button there is none on the offer', () => {
  UIManager.bindingrelation[5001] = withSkin(PopUpBase, skin('WideOfTestSkin', { w: 800, h: 500, parts: { txt: { text: '好' } } }));
  const offer = world.stage.addChild(new Rect(140, 190));
  homePlaces.stand(offer, { wish: () => ({ x: 140, y: 260 }), above: true });
  const window = world.uim.show(5001)!;
  expect(apart(boxOf(offer), boxOf(window))).toBe(true);
});

test('a full window closes on a phone when a press in it has led to a map, and not while the hero goes his own way', () => {
  class Full extends PopCommon {}
  const arrive = (press: () => void, wait: number) => {
    world.open(Full, null, 5001);
    new Press().run(press);
    world.pass(wait);
    gd.way.enters(9);
    world.uim.hideArpgEnterUI();
    return !world.uim.getUI(5001);
  };
  const asks = () => Press.asks(71002);
  const buys = () => {
    asks();
    Press.hears(71003);
  };
  expect([arrive(asks, 200), arrive(() => {}, 200), arrive(buys, 200), arrive(buys, 2000)]).toEqual([true, false, true, false]);
});

test('the bag stands beside the storage, on a stage of whatever size', () => {
  UIManager.bindingrelation[541] = Dialog;
  world.open(Dialog, null, 542);
  world.pass();
  const places = () => [542, 541].map(type => world.uim.getUI(type)?.x);
  expect(places()).toEqual([0, 568]);
  world.stage.resizeTo(1400, 640);
  GameEventCenter.dispatch(GameEvent.RESIZE, { w: 1400, h: 640 });
  expect(places()).toEqual([122, 700]);
});

const Order = withSkin(
  PopUpBase,
  skin('TestOrderSkin', { w: 400, h: 300, parts: { input_count: { digits: true }, txt_price: {}, txt_left: {} } }),
);
test('over midnight a window shows the new day and keeps what was written there, once nobody writes any more', () => {
  let left = 5;
  class Buying extends Order {
    protected override myCreated(): void {
      this.listen(this.input_count, 'change', () => this.count());
    }
    override refr(): void {
      this.input_count.text = 1;
      this.txt_left.text = `${left}`;
      this.count();
    }
    private count(): void {
      this.txt_price.text = `${20 * this.input_count.numberOr(0)}`;
    }
  }
  const window = world.open(Buying, null, TYPE);
  window.input_count.write('3');
  const writing = vi.spyOn(window.input_count, 'focused', 'get').mockReturnValue(true);
  left = 9;
  letTell(gd.serv, 'day');
  const shown = () => [window.txt_left.text, window.input_count.text, window.txt_price.text];
  const before = shown();
  writing.mockRestore();
  window.input_count.emit('blur', undefined);
  world.pass();
  expect([before, shown()]).toEqual([
    ['5', '3', '60'],
    ['9', '3', '60'],
  ]);
});

test('a tab carries the red dot that its window asks for', () => {
  class Dotted extends Host {
    protected override showBtnHint(radio: RadioButton): void {
      this.updateHint(radio, radio.value === 1);
    }
  }
  const tabs = world.open(Dotted).radioList!.cells as TabCell[];
  const dotted = tabs.filter(({ radio }) => radio.children.some(part => part instanceof Image && part.source === 'h_hint'));
  expect(dotted.map(({ radio }) => radio.label)).toEqual(['仓库']);
});

test('on a phone a prompt that comes by itself waits behind a window, and one that the player asks for lies in front', () => {
  world.open(Host);
  const [own, asked] = [854, 853].map(type => world.open(Dialog, null, type));
  const behind = [own!.visible, asked!.visible];
  world.uim.hide(TYPE);
  expect([behind, [own!.visible, asked!.visible]]).toEqual([
    [false, true],
    [true, true],
  ]);
});

test('a panel of text is put away by the second press of its button, not by news', () => {
  const panel = new TextPanel(200, 100);
  const seen = [() => panel.show('套装', '一'), () => panel.tell('套装', '一'), () => panel.show('套装', '一')].map(act => {
    act();
    return panel.visible;
  });
  expect(seen).toEqual([true, true, false]);
});

test('a long text that is told again stays where the player has scrolled it', () => {
  const text = world.stage.addChild(new LongText());
  text.setSize(200, 60);
  const lines = Array.from({ length: 20 }, (_, line) => `第${line}行`).join('\n');
  const places = [lines, lines, `${lines}。`].map(words => {
    text.html = words;
    world.pass();
    const place = Math.abs(text.scrollV);
    text.scrollV = 40;
    return place;
  });
  expect(places).toEqual([0, 40, 0]);
});
