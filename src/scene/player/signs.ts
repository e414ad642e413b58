import { number, setting } from '../../config/setting';
import { splitText } from '../../config/split';
import { currentMap } from '../../core/currentMap';
import { gd } from '../../core/live';
import { Vars } from '../../core/settings';
import { Logic } from '../../util/Logic';
import type { PlayerObject } from '../GameObject';
import { EntityInfoType as T } from '../info/EntityInfo';
import type { Player } from '../Player';
import { isOn } from '../settings';
import { SEEN } from './seen';

/** Map classes without titles, also without badges, and with the main title only. */
const NAMELESS = 36;
const TITLELESS = [NAMELESS, 18];
const BARE = 57;
const ONE_TITLE = 61;
const YELLOW_CHANNEL = 155;
/** From which 罪恶值 on it stands over a player's head; never while this is empty. */
const toldCrime = setting(34908, number());

/** What stands over a player: names, rank, titles and signs. */
export const signs = {
  /** Military rank: an effect, or a line with its sign. */
  updateJunX(this: Player, career: number, row?: PlayerObject['junXCfg']): void {
    const config = row ?? this.playerObject.junXCfg;
    this.playerObject.junXCfg = config;
    const info = this._entityInfo;
    const ofCareer = (value: unknown) => splitText(String(value ?? ''), '&')[career - 1];
    const effect = isOn(SEEN.rank) && config?.effect ? Number(ofCareer(config.effect)) : 0;
    this.carried.replace('junX', effect);
    const name = isOn(SEEN.rank) && !config?.effect ? String(config?.name ?? '') : '';
    const text = name.includes('&') ? (ofCareer(name) ?? '') : name;
    if (text) info?.setTexts(T.JUNXIANNAME, text, true, config?.color);
    else info?.hideText(T.JUNXIANNAME);
    info?.setFhLeftIcon(text && config?.lv ? `actor_hud_20${String(config.lv).padStart(2, '0')}` : null);
  },

  /** A line that its row writes as "text#colour". */
  writeLine(this: Player, kind: number, line: string | undefined): void {
    const [text, color] = splitText(line);
    if (text) this._entityInfo?.setTexts(kind, text, isOn(SEEN.names), Number(color) || 0xffffff);
  },
  updateJxRankName(this: Player): void {
    this.writeLine(T.XIANWEI, this.playerObject.jxRankCfg?.title);
  },
  updateFsName(this: Player): void {
    this.writeLine(T.FEISHENG, this.playerObject.fsCfg?.headshow);
  },

  updateName(this: Player, name: string): void {
    this.playerObject.name = name;
    this._entityInfo?.setTexts(T.NICKNAME, name, isOn(SEEN.names), this.playerObject.nameColor || '#F4EAD3');
  },
  /** On one kind of map nobody shows his guild. */
  updateUnionName(this: Player, guild: string): void {
    const name = gd.map.config?.cls === NAMELESS ? '' : guild;
    this.playerObject.unionName = name;
    this._entityInfo?.setTexts(T.UNIONNAME, name ? `〔${name}〕` : '', isOn(SEEN.names), '#7FDCC0');
  },
  setNameColor(this: Player, color: number): void {
    this.playerObject.nameColor = color;
    this._entityInfo?.setTxtColor(T.NICKNAME, color);
  },
  updateNameColor(this: Player, color?: number): void {
    const { unionId, punishmentNum, criminal } = this.playerObject;
    this.setNameColor(color ?? Logic.getColorByUnionId(unionId, punishmentNum, criminal, this));
  },
  updateZuiEValue(this: Player): void {
    const { punishmentNum, nameColor } = this.playerObject;
    const told = toldCrime() > 0 && punishmentNum >= toldCrime() ? `<罪恶值:${punishmentNum}>` : '';
    this._entityInfo?.setTexts(T.ZUIE, told, isOn(SEEN.names), nameColor);
  },

  /** A sign beside the name for who helps the player or the one whom the player helps, and for these two themselves. */
  updateAssist(this: Player): void {
    const { assistState, assistTargetId, id } = this.playerObject;
    const concerns = (one: typeof id | undefined) => !!one && (one.equals(gd.player.uid) || one.equals(gd.player.iAssistPlayer));
    const helps = assistState === 1 && concerns(assistTargetId);
    const isHelped = assistState === 2 && concerns(id);
    this._entityInfo?.setNameRightIcon(helps ? 'assist_icon' : isHelped ? 'assist_icon1' : null);
  },

  updateTitles(this: Player): void {
    const { titleId, titleId1, titleId2, fashionHuiJiId } = this.playerObject;
    const cls = gd.map.config?.cls;
    const shown = gd.player.getSetState(this.isOwn ? SEEN.ownTitles : SEEN.titles) !== false && cls !== BARE;
    const titled = shown && !TITLELESS.includes(cls ?? 0);
    if (cls === ONE_TITLE) this._entityInfo?.setTitle(titleId, titled, 0, 0);
    else this._entityInfo?.setTitle(titleId, titled, titleId1, titleId2);
    this._entityInfo?.setHuiJi(fashionHuiJiId, shown);
  },
  /** Changes single titles; below 0 leaves one as it is. */
  updateTitle(this: Player, first: number, second = -1, third = -1): void {
    const { playerObject: object } = this;
    if (first >= 0) object.titleId = first;
    if (second >= 0) object.titleId1 = second;
    if (third >= 0) object.titleId2 = third;
    this.updateTitles();
  },
  updateHuiJi(this: Player, id: number): void {
    this.playerObject.fashionHuiJiId = id;
    this.updateTitles();
  },
  updateMembership(this: Player): void {
    const { yellowBean, blueBean, wanka } = this.playerObject;
    this.setBlueZuan(Vars.$channel === YELLOW_CHANNEL ? yellowBean : blueBean, wanka);
  },
  setBlueZuan(this: Player, record: PlayerObject['blueBean'], level: number): void {
    this._entityInfo?.setBlueZuan(record, level);
  },
  /** Members of the own group are told by the colour of their name. */
  updateTeamIcon(this: Player): void {
    currentMap()?.nameAnew(this);
  },
};
