import { vi } from 'vitest';
import type { Cm } from '../config/cm';
import { gd, goLive, type Live } from '../core/live';
import { DataBase } from './DataBase';
import { DataManager } from './DataManager';
import type { Gd } from './gd';
import './index';

/** Everything that happens to an object: each call of any of its methods, with the arguments. */
function recorder(own: Record<string, unknown> = {}): { calls: unknown[][]; it: never } {
  const calls: unknown[][] = [];
  const it = new Proxy(own, {
    get: (_, name: string) =>
      name in own
        ? own[name]
        : (...args: unknown[]) => {
            calls.push([name, ...args]);
          },
  });
  return { calls, it: it as never };
}

/** What the stores of features answer here, where no feature is loaded. */
const answers = (): { [Field in keyof Gd]?: object } => ({
  activity: { getyihuoGifts: () => [] },
  bag: {
    bagDic: {},
    itemCDs: {},
    getCount: () => 0,
    getStarArmId: () => 0,
    makeRoom: () => undefined,
    updatecck: () => undefined,
    sendReqUseItem: () => undefined,
  },
  forge: { isStarBuildBase: () => false },
  recharge: { getRechargeList: () => [], firstRechargeIds: [] },
  skill: { hejiskillID: 58801, tunShiSkillID: 59001, roleSkillObject: { skillDic: {} }, isCd: () => false },
  store: { getLimitCount: () => -1, commonBuy: () => undefined },
  xunhang: { endXunHang: () => undefined },
});

/** What stores that are there have the absent ones tell. */
const TOLD: { [Field in keyof Gd]?: readonly string[] } = {
  activity: ['startCountdown'],
  arpgInst: ['onMap', 'setMount'],
  boss: ['manualFight'],
  newFakeVipData: ['dayChanged'],
  recharge: ['firstChargeChanged'],
  task: ['bountyDone', 'leadsTo', 'listChanged', 'pointOut', 'taskChanged'],
};

/** Checks and questions that only a feature could answer are no. */
const QUESTION = /^(check|get|init$|immediatelyCheck)|Check$/;

/** A store of a feature that the test doesn't load: it can be watched and asked. */
class Absent extends DataBase {
  constructor(field: keyof Gd) {
    super();
    Object.assign(this, answers()[field], Object.fromEntries((TOLD[field] ?? []).map(name => [name, () => undefined])));
    // biome-ignore lint/correctness/noConstructorReturn: it answers by names that nobody can list
    return new Proxy(this, {
      get: (own, name) => (name in own || !QUESTION.test(String(name)) ? own[name as keyof this] : () => undefined),
    });
  }
}

/** Tests: fresh stores, the config rows that a test names, and windows, notices and the like that only remember. */
export function testGame(tables: Record<string, unknown> = {}, live: Partial<Live> = {}) {
  DataManager.Instance.init();
  goLive({ gd: new Proxy(gd, { get: (own, field: keyof Gd) => (own[field] ??= new Absent(field) as never) }) });
  const cm = new Proxy(tables, { get: (own, table: string) => own[table] ?? {} }) as unknown as Cm;
  const uim = recorder({ getUI: () => undefined });
  const [ncm, alerts, sounds, platform, game, sceneManager] = Array.from({ length: 6 }, () => recorder());
  goLive({
    cm,
    uim: uim.it,
    ncm: ncm!.it,
    alerts: alerts!.it,
    sounds: sounds!.it,
    platform: platform!.it,
    game: game!.it,
    sceneManager: sceneManager!.it,
    emIns: { getAllPlayer: () => ({}), getAllMonster: () => ({}), getAllDrop: () => ({}), getEntity: () => undefined } as never,
    ...live,
  });
  return {
    windows: uim.calls,
    notices: ncm!.calls,
    questions: alerts!.calls,
    sounds: sounds!.calls,
    platform: platform!.calls,
    game: game!.calls,
    scene: sceneManager!.calls,
  };
}

/** Remembers the notifications of a store: the id, and the payload where there is one. */
export function heard(store: { addObserver(observer: { update(id: number, data?: unknown): void }): void }): unknown[][] {
  const told: unknown[][] = [];
  store.addObserver({ update: (id, data) => void told.push(data === undefined ? [id] : [id, data]) });
  return told;
}

/** Keeps the requests of a protocol module from going out, and remembers them. */
export function requests(module: object, ...names: string[]): unknown[][] {
  const sent: unknown[][] = [];
  for (const name of names)
    vi.spyOn(module as Record<string, () => void>, name).mockImplementation((...args) => void sent.push([name, ...args]));
  return sent;
}
