import { type Cell, rowsOf } from '../../config/cm';
import { Item } from '../../config/item';
import { condition, named, setting, texts } from '../../config/setting';
import { activities, areaMap } from '../../core/doors';
import { cm, emIns, gd, ncm, tips } from '../../core/live';
import { present } from '../../core/present';
import { ResUrl } from '../../core/ResUrl';
import type { Button } from '../../engine/Button';
import { clock } from '../../engine/clock';
import type { DisplayObject } from '../../engine/DisplayObject';
import type { Touch } from '../../engine/events';
import type { Group } from '../../engine/Group';
import { skin, withSkin } from '../../engine/skin';
import { stopTweens, tween } from '../../engine/tween';
import { mapPicture } from '../../map/ground/mapPicture';
import type { PointRow } from '../../map/points';
import type { Long } from '../../net/Long';
import { CanyonHegemonyModel } from '../../net/modules/CanyonHegemonyModel';
import { CheatcheckModel } from '../../net/modules/CheatcheckModel';
import { DeliverModel } from '../../net/modules/DeliverModel';
import { PopUpBase } from '../../ui/PopUpBase';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { ink } from '../../util/logic/colours';
import { shownName } from '../../util/logic/names';
import { configuredMarkers, type Placed } from './configuredMarkers';
import { SbkRaceMapGrp, strongholdsOf, XdRaceMapGrp } from './flags';
import { CustomMapIcon, MapIcon1, MapPointFactory, TeammateMapIcon } from './points';

declare module '../../config/rows' {
  interface MapRow {
    /** What the dead lose; "0#0" nothing. */
    deathDrop?: Cell;
  }
}

const points = MapPointFactory.Instance;
const WIDTH = 604;
const HEIGHT = 442;
const CELL = { w: 48, h: 32 } as const;
const REFRESH = 2000;
const REPORT_PAUSE = 10_000;
/** A monster's marker so many cells around a tapped one is what the character goes for. */
const NEAR = 6;
const DELIVER_SLOT = 5;
const SLOTS = [1, 2, 3, 4, DELIVER_SLOT] as const;
const TOMBSTONE = 48;
const INSTANT = 1006;
/** The activity that the area map offers to players who can't fly on maps yet, and when it does. */
const wingFund = setting(640001, named('activity#condition', texts()));
const FUND_ITEM = 3030;
/** Who can be sent to a place by a tap on the area map, which its fifth key switches on. */
const canBeSent = setting(19102, condition);
/** The character stands on another map now. */
const Class = { canyon: 61, race: 91, maze: 104 } as const;

const layer = { in: 'grp_map', touch: false, at: [0, 0], w: WIDTH, h: HEIGHT } as const;
const SIDE = 636;
const rowY = (at: number): number => 92 + (at - 1) * 48;
const button = (at: number) => ({ kind: 'button', look: 'quiet', at: [SIDE, rowY(at)], w: 204, h: 42 }) as const;
const iconArea = (at: number) => ({ kind: 'group', at: [SIDE + 4, rowY(at)], w: 44, h: 42 }) as const;
const icon = (at: number) => ({ kind: 'image', in: `btnIcon${at}`, at: [4, 3], w: 36, h: 36, touch: false }) as const;

const MapSkin = skin('mapSkin', {
  frame: 'window',
  w: 860,
  h: 526,
  parts: {
    topBg: { kind: 'image' },
    txt_title: {},
    btn_close: {},
    grp_map: { at: [18, 64], w: WIDTH, h: HEIGHT },
    mapImg: { kind: 'image', in: 'grp_map', w: WIDTH, h: HEIGHT },
    grp_trans: layer,
    grp_icon: layer,
    grp_time: layer,
    grp_tomb: layer,
    grp_xd: layer,
    group: { kind: 'group', ...layer },
    grp_team: layer,
    grp_endP: { in: 'grp_map', touch: false, visible: false },
    img_endP: { in: 'grp_endP', source: 'ui:ring:F4C566', at: [-12, -12], w: 24, h: 24 },
    grp_me: layer,
    img_me: { in: 'grp_me', source: 'ui:point:FFF0C4', w: 18, h: 18, visible: false },
    img_frame: { in: 'grp_map', source: 'ui:boss.frame', w: WIDTH, h: HEIGHT, touch: false },
    img_heading: { at: [SIDE, 66], source: 'ui:heading:72', w: 204, h: 20 },
    txt_heading: { style: 'heading', text: '传送道具', at: [SIDE + 16, 64] },
    btn1: button(1),
    btn2: button(2),
    btn3: button(3),
    btn4: button(4),
    btn5: button(5),
    grp5: { at: [0, 0] },
    btnIcon1: iconArea(1),
    btnIcon2: iconArea(2),
    btnIcon3: iconArea(3),
    btnIcon4: iconArea(4),
    btnIcon5: { ...iconArea(5), in: 'grp5' },
    icon_item1: icon(1),
    icon_item2: icon(2),
    icon_item3: icon(3),
    icon_item4: icon(4),
    icon_item5: icon(5),
    sel5: { kind: 'image', source: 'ui:check.on', in: 'grp5', at: [SIDE + 172, rowY(5) + 9], w: 24, h: 24, touch: false, visible: false },
    group_cs_txt: { at: [SIDE, 340], w: 204, rows: 'txt_cs_name ~ txt_cs' },
    txt_cs_name: { style: 'dim', text: '本图瞬移' },
    txt_cs: { size: 14 },
    tipItem: { kind: 'item', at: [SIDE, 364], visible: false },
    lab_tip: { size: 14, at: [SIDE + 70, 374], w: 134, wrap: true },
    txt_0: { size: 14, at: [SIDE, 440] },
    group_equipDrop: { at: [SIDE, 462], rows: 'txt_equipDrop' },
    txt_equipDrop: { style: 'small', text: '倒下时可能掉落装备' },
    group_redName: { at: [SIDE, 484], rows: 'txt_redName' },
    txt_redName: { style: 'small', text: '红名时掉落更多' },
  },
});

interface Point {
  readonly x: number;
  readonly y: number;
}
interface Fighter extends Point {
  readonly rid: Long;
  readonly team: number;
}
interface FlagGroup extends Group {
  showInfo(row: PointRow): void;
}

/** The whole current map with what is marked on it. A tap leads the character there. */
export class MapPanel extends withSkin(PopUpBase, MapSkin) {
  tox = 0;
  toy = 0;
  select = false;
  tipJumpActID = '';
  times = 0;
  timerId = 0;
  readonly itemsId = [0, 8277, 404, 405, 8276, 407];
  readonly XdRaceMapGrpArr: Record<number, XdRaceMapGrp> = {};
  readonly mizhenArr: Record<number, XdRaceMapGrp> = {};
  readonly sbkRaceMapGrpArr: Record<number, SbkRaceMapGrp> = {};
  /** The two things that wander over special maps, by the notification that tells where they are. */
  private readonly wanderers: Record<string, Group> = {};

  protected override myCreated(): void {
    this.hear(gd.arpgInst, {
      map: this.closeUI,
      mazeBattle: this.showMizhenFlag,
      guildFightPlace: (cell: Point) => this.showWanderer('鸿蒙灵气', 'nmap_WNFC_p', cell),
      campLeader: (cell: Point) => this.showWanderer('魔族统帅', 'nmap_SMTS_p', cell),
    });
    this.hear(gd.player, { moved: this.updatePoints, summoned: this.updateMinMapCfgInfo });
    this.hear(gd.honourbattle, { players: this.showPlayers });
    this.hear(gd.group, { team: () => this.showTeam(false), memberPlaces: () => this.showTeam(true) });
    this.hear(gd.xdRace, { flags: this.showXdRace });
    this.hear(gd.union, { castlePoints: this.showSbkRace });
    this.hear(gd.serverWar, { flags: this.showMizhenFlag });
    this.dropimg = this.topBg;
    this.listen(this.mapImg, 'tap', touch => this.mapTap(touch));
    this.startTimer();
    this.tipItem.data = { itemId: FUND_ITEM, count: 1, config: cm.item[FUND_ITEM] };
    this.addAutoEventListener(this.openFund, this.lab_tip);
    this.lab_tip.touchEnabled = true;
    for (const at of SLOTS) {
      const area = this[`btnIcon${at}`];
      area.touchArea = true;
      this.addAutoEventListener(() => this.press(at, at === 3 || at === 4), this.slotButton(at));
      this.listen(area, 'begin', () => this.showPressed(at, true));
      // Wherever the finger lets go.
      this.listen(area, 'end', () => {
        this.showPressed(at, false);
        this.press(at);
      });
      this.listen(area, 'over', ({ stageX, stageY }) =>
        tips.showTips(1, { itemId: this.itemsId[at], config: cm.item[this.itemsId[at]!], from: 3 }, 0, stageX, stageY),
      );
      this.listen(area, 'out', () => tips.closeTip());
    }
    tween(this.img_me, { loop: true }).to({ alpha: 0.3 }, 400).to({ alpha: 1 }, 400);
  }

  private slotButton = (at: (typeof SLOTS)[number]): Button => this[`btn${at}`];

  private showPressed(at: (typeof SLOTS)[number], pressed: boolean): void {
    this.slotButton(at).alpha = pressed ? 0.7 : 1;
  }

  /** Uses the item of a slot; the last one switches between walking and being delivered. */
  private press(at: number, closes = false): void {
    if (at === DELIVER_SLOT) {
      this.select = !this.select;
      this.sel5.visible = this.select;
      return;
    }
    const itemId = this.itemsId[at]!;
    if ((gd.bag.itemCDs[itemId] ?? 0) > clock.now) ncm.err('物品使用过于频繁');
    else gd.bag.sendReqUseItem(1, itemId);
    if (closes) this.closeUI();
  }

  override refr(): void {
    const { map } = gd;
    const cls = map.config?.cls ?? 0;
    if (cls === Class.canyon) CanyonHegemonyModel.ins().send13();
    this.showPicture();
    this.showTransfer();
    this.showSlots();
    this.showDrops();
    if (cls === Class.race) this.showXdRace();
    if (cls === Class.maze) this.showMizhenFlag();
    this.showSbkRace();
    this.updateMinMapCfgInfo();
    this.updatePoints();
  }

  private showPicture(): void {
    const row = gd.map.config;
    if (!row) return;
    this.txt_title.text = shownName(row);
    this.mapImg.source = mapPicture(row, WIDTH, HEIGHT);
  }

  /** Whether the character can fly here, or what it takes. */
  private showTransfer(): void {
    const { config } = gd.map;
    const owns = (gd.player.attribute[INSTANT] ?? 0) > 0;
    const [activityId = '', condition] = wingFund();
    const isOffered = !!config && !config.maptransmit && !owns && !!condition && Logic.checkCondition(condition);
    this.group_cs_txt.visible = !!config && (!!config.maptransmit || owns);
    this.txt_cs.html = config?.maptransmit ? Html.str('不可传送', 0xff0000) : Html.str('可传送', 0x28ef01);
    this.tipJumpActID = activityId;
    this.lab_tip.visible = this.tipItem.visible = isOffered;
    this.lab_tip.html = Html.str('购买翅膀基金\n点击瞬间到达', ink.good, true);
  }
  private openFund(): void {
    const row = cm.activitys[this.tipJumpActID];
    activities.open(null, row?.group, row?.id);
  }

  private showSlots(): void {
    const mayDeliver = Logic.checkCondition(canBeSent());
    const [chooses] = areaMap.toldTo(this);
    this.select = mayDeliver && (this.select || !!chooses);
    this.sel5.visible = this.select;
    this.grp5.visible = mayDeliver;
    for (const at of SLOTS) {
      const row = cm.item[this.itemsId[at]!];
      this.slotButton(at).visible = this[`btnIcon${at}`].visible = !!row && (at < 5 || mayDeliver);
      this.slotButton(at).label = row?.[Item.name] ?? '';
      this[`icon_item${at}`].source = row ? ResUrl.url(String(row[Item.icon]), 8) : null;
    }
    this.img_heading.visible = this.txt_heading.visible = SLOTS.some(at => this.slotButton(at).visible);
  }

  private showDrops(): void {
    const keeps = String(gd.map.config?.deathDrop) === '0#0';
    this.txt_0.html = Html.str(keeps ? '倒下时不会掉落物品' : '此地凶险', keeps ? ink.good : ink.bad);
    this.group_equipDrop.visible = this.group_redName.visible = !keeps;
  }

  /** Where a point of the scene is on the picture. */
  private toPicture(x: number, y: number): [number, number] {
    const { width, height } = gd.map.config!;
    return [(x * WIDTH) / width, (y * HEIGHT) / height];
  }
  /** Where the corner of a cell is on the picture. */
  changeCellToMiniXY(x: number, y: number): [number, number] {
    return this.toPicture(x * CELL.w, y * CELL.h);
  }

  private mapTap({ stageX, stageY }: Touch): void {
    const { config } = gd.map;
    if (!config) return;
    const { x, y } = this.mapImg.globalToLocal(stageX, stageY);
    this.tox = Math.floor((x * config.width) / WIDTH / CELL.w);
    this.toy = Math.floor((y * config.height) / HEIGHT / CELL.h);
    if (!this.times || clock.now - this.times > REPORT_PAUSE) {
      CheatcheckModel.ins().send1(1);
      this.times = clock.now;
    }
    if (this.select) DeliverModel.ins().send4(gd.map.curMapId, this.tox, this.toy);
    else this.walk(this.tox, this.toy);
  }

  private walk(x: number, y: number): void {
    const { map } = gd;
    const { firstPlayer } = emIns;
    if ((firstPlayer?.gridX === x && firstPlayer.gridY === y) || !map.checkCanStand(x, y)) return;
    if (map.directChuanSong(x, y)) return;
    const goal = present(cm.minimap[map.curMapId]).find(mark => Math.abs(mark.x - x) < NEAR && Math.abs(mark.y - y) < NEAR);
    map.gotoStagePoint(x, y, map.curMapId, { monster: goal?.mid });
    this.updatePoints();
    this.startTimer();
    this.grp_endP.visible = true;
    this.grp_endP.setPosition(...this.changeCellToMiniXY(x + 0.5, y + 0.5));
  }
  hideEndPInfo(): void {
    this.grp_endP.visible = false;
  }

  private startTimer(): void {
    clock.cancel(this.timerId);
    this.timerId = clock.every(REFRESH, () => this.updatePoints());
  }

  /** The own character, the ways out and the tombs near it. */
  private updatePoints(): void {
    const { firstPlayer } = emIns;
    if (!gd.map.config || !firstPlayer) return;
    const [x, y] = this.toPicture(firstPlayer.x, firstPlayer.y);
    this.img_me.visible = true;
    this.img_me.setPosition(x - 9, y - 9);
    if (firstPlayer.gridX === this.tox && firstPlayer.gridY === this.toy) this.hideEndPInfo();
    this.updateTransPoints();
    this.updateTombNpcIcon();
    if (gd.map.config.cls !== Class.canyon) this.showTeam(!!gd.group.teamMember);
  }

  private updateTransPoints(): void {
    const guides = Object.values(emIns.getAllNpc()).filter(npc => npc.npcObject.config?.deliver);
    points.fill(
      this.grp_trans,
      'ui:point:F4C566',
      [14, 14],
      guides.map(({ x, y }) => this.toPicture(x, y)),
    );
  }
  private updateTombNpcIcon(): void {
    const tombs = Object.values(emIns.getAllNpc()).filter(npc => npc.npcObject.npcid === TOMBSTONE);
    points.fill(
      this.grp_tomb,
      'h_tomb_icon',
      [30, 28],
      tombs.map(({ x, y }) => this.toPicture(x, y)),
    );
  }
  /** The own group, as far as it is in view. */
  private showTeam(hasTeam: boolean): void {
    const mates = Object.values(emIns.getAllPlayer()).filter(one => hasTeam && one !== emIns.firstPlayer && gd.group.isTeamMenber(one.uid));
    this.grp_team.disposeChildren();
    for (const { x, y, playerObject } of mates)
      this.grp_team.addChild(new TeammateMapIcon(playerObject.name)).setPosition(...this.toPicture(x, y));
  }
  /** Both sides of the canyon battle. */
  private showPlayers(): void {
    const all = gd.honourbattle.allRoleInMap as Fighter[];
    const own = all.find(({ rid }) => gd.player.uid?.equals(rid))?.team;
    this.grp_team.disposeChildren();
    for (const { x, y, team } of all) {
      const dot = this.grp_team.addChild(new MapIcon1());
      dot.showInfo(team === own);
      dot.setPosition(...this.changeCellToMiniXY(x, y));
    }
  }

  updateMinMapCfgInfo(): void {
    for (const group of [this.grp_icon, this.grp_time]) group.disposeChildren();
    for (const child of [...this.grp_xd.children]) if (!this.isFlag(child)) child.dispose();
    if (!gd.map.config) return;
    const { icons, dragons, times } = configuredMarkers();
    this.put(this.grp_icon, icons);
    this.put(this.grp_xd, dragons);
    this.put(this.grp_time, times);
  }
  private isFlag = (child: DisplayObject): boolean => child instanceof XdRaceMapGrp || child instanceof SbkRaceMapGrp;

  private put(holder: Group, signs: readonly Placed<DisplayObject>[]): void {
    for (const { sign, x, y, dx = 0, dy = 0 } of signs) {
      const [left, top] = this.changeCellToMiniXY(x, y);
      holder.addChild(sign).setPosition(left + dx, top + dy);
    }
  }

  private showFlags<Flag extends FlagGroup>(
    rows: readonly PointRow[],
    known: Record<number, Flag>,
    Made: new () => Flag,
    fill: (flag: Flag, row: PointRow) => void,
  ): void {
    for (const row of rows) {
      if (!known[row.id]) this.put(this.grp_xd, [{ sign: (known[row.id] = new Made()), x: row.posX, y: row.posY }]);
      fill(known[row.id]!, row);
    }
  }
  private showXdRace(): void {
    this.showFlags(rowsOf(cm.xiandao), this.XdRaceMapGrpArr, XdRaceMapGrp, (flag, row) => flag.showInfo(row));
  }
  private showMizhenFlag(): void {
    const master = gd.serverWar.mazeBattle as (Point & { state: number }) | undefined;
    const isHere = (row: PointRow) => !!master?.state && master.x === row.posX && master.y === row.posY;
    this.showFlags(rowsOf(cm.xiandao), this.mizhenArr, XdRaceMapGrp, (flag, row) => flag.showFzInfo(row, isHere(row)));
  }
  private showSbkRace(): void {
    this.showFlags(strongholdsOf(gd.map.curMapId), this.sbkRaceMapGrpArr, SbkRaceMapGrp, (flag, row) => flag.showInfo(row));
  }

  private showWanderer(name: string, picture: string, cell: Point): void {
    this.wanderers[name] ??= this.group.addChild(new CustomMapIcon(name, picture, 30, 7));
    this.wanderers[name].setPosition(...this.changeCellToMiniXY(cell.x, cell.y));
  }

  override dispose(): void {
    for (const layer of [this.grp_trans, this.grp_tomb]) points.fill(layer, '', [0, 0], []);
    points.clear();
    if (this.isInit() && gd.map.config?.cls === Class.canyon) CanyonHegemonyModel.ins().send14();
    clock.cancel(this.timerId);
    stopTweens(this.img_me);
    super.dispose();
  }
}
