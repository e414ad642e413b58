import { writeContent } from '../sandbox/content/write';
import '../src/art/game';
import { installArt } from '../src/art/install';
import { ConfigManager } from '../src/config/ConfigManager';
import { cm, type FrameMember, type Game, gd, goLive } from '../src/core/live';
import { DataManager } from '../src/data/DataManager';
import { clock } from '../src/engine/clock';
import { Stage } from '../src/engine/Stage';
import { canPaint } from '../src/engine/view';
import '../src/game/features';
import { PlatformManager } from '../src/game/PlatformManager';
import { GameSceneManager } from '../src/map/GameSceneManager';
import { EntityManager } from '../src/scene/EntityManager';
import { startCreator } from '../src/scene/GameObjectCreator';
import { TipsManager } from '../src/tips/TipsManager';
import { startAlerts } from '../src/ui/AlertDialog';
import { AudioManager } from '../src/ui/AudioManager';
import { baseLayer } from '../src/ui/MainLayer';
import { NoticeManager } from '../src/ui/notice/NoticeManager';
import { UIManager } from '../src/ui/UIManager';
import { Logic } from '../src/util/Logic';

/** The sample content, before the windows' own rows join it. */
export const content = writeContent();

/**
 * Shows a window in the gallery, by its type: fills what it reads, and opens it through its door with what the door asks for. Those
 * that are told nothing are opened by their number afterwards.
 */
export const samples: Record<number, () => unknown> = {};
/** Further states, by name: each opens something, and gives a function that closes what isn't a window. */
export const scenes: Record<string, () => unknown> = {};
/** Why a window or scene keeps what a measured picture finds wrong: a part of the fault's text, and the reason. */
export const excuses: Record<number | string, Record<string, string>> = {};
/** Rows that windows ask for and the sample content lacks, by table. */
export const sampleRows: Record<string, Record<string | number, unknown>> = {};
/** Adds rows to tables that several files fill. */
export function addRows(tables: Record<string, Record<string | number, unknown>>): void {
  for (const [table, rows] of Object.entries(tables)) Object.assign((sampleRows[table] ??= {}), rows);
}

/** A player in the middle of the game, so that windows have something to show. */
function samplePlayer(): void {
  Object.assign(gd.player, { roleName: '青衫不改', level: 60, career: 1, sex: 1, power: 2864350 });
  Object.assign(gd.bag, { getCount: (itemId: number) => (itemId % 7) * 430 + 12 });
}

/** Everything of the game but the zone: windows open with sample content. Outside of a page nobody sees them. */
export async function startGame(): Promise<Stage> {
  if (canPaint) await installArt();
  const stage = canPaint ? await (await import('../src/engine/page')).openStage(document.getElementById('stage')!) : new Stage();
  const nothing = () => {};
  const moving = new Set<FrameMember>();
  const game = {
    isActivate: true,
    addUpdate: (member: FrameMember) => moving.add(member),
    removeUpdate: (member: FrameMember) => moving.delete(member),
    addUpdateLogic: nothing,
    reloadGame: nothing,
  } as unknown as Game;
  clock.onFrame(now => {
    for (const member of moving) member.update(now);
  });
  goLive({ mStage: stage, game });
  baseLayer.initContainer(stage);
  DataManager.Instance.init();
  EntityManager.init();
  startCreator();
  GameSceneManager.start();
  GameSceneManager.Instance.initCompnents();
  ConfigManager.init();
  for (const [table, rows] of Object.entries(sampleRows)) Object.assign((content.tables[table] ??= {}), rows);
  (cm as unknown as ConfigManager).copyPack(content.tables);
  for (const [id, { ground }] of content.places) cm.mapDatas[id] = ground.block();
  Logic.init();
  UIManager.create().init();
  NoticeManager.create();
  AudioManager.create();
  startAlerts();
  PlatformManager.Instance.isOpenSubscibe = false;
  TipsManager.create();
  samplePlayer();
  return stage;
}
