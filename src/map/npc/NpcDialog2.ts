import { splitNum, splitText } from '../../config/split';
import { guildHub } from '../../core/doors';
import { gd } from '../../core/live';
import { withSkin } from '../../engine/skin';
import { DuplicateModel } from '../../net/modules/DuplicateModel';
import { PlayModel } from '../../net/modules/PlayModel';
import { PvpShabakeModel } from '../../net/modules/PvpShabakeModel';
import { ShobakModel } from '../../net/modules/ShobakModel';
import { Logic } from '../../util/Logic';
import { type NpcButton, NpcButtonsSkin } from './NpcCallBossDialog';
import { NpcId } from './NpcId';
import { NpcPanel, placeName, placesOf } from './NpcPanel';

const ACTION = 2;
const SIEGE_MAP = 1026;
const BURIED_TREASURE = 4901;

/** One entry of the menu: "type&caption#target#…". */
interface Entry {
  type: number;
  rest: string;
}

/** A menu of two levels: an entry acts at once, or opens a list of places. */
export class NpcDialog2 extends withSkin(NpcPanel, NpcButtonsSkin) {
  /** 1 while the second level is shown, and the type of the entry that opened it. */
  private floornum = 0;
  private nowbtn = 0;

  protected override initBase(): void {
    super.initBase();
    this.list_deliver.on('itemTap', ({ index }) => this.checkDialogShow(index));
  }

  private get entries(): Entry[] {
    return splitText(this.npcCfg.deliver, '|').map(entry => {
      const [type, rest = ''] = splitText(entry, '&');
      return { type: Number(type), rest };
    });
  }

  protected override offer(): void {
    this.floornum = 0;
    this.show2(this.entries.map(({ rest }) => splitText(rest)[0] ?? ''));
  }
  private show2(names: readonly string[]): void {
    this.list_deliver.data = names.map((name, id): NpcButton => ({ name, id }));
  }

  /** The player chose a button. */
  checkDialogShow(index: number): void {
    if (this.floornum === 1) {
      const rest = this.entries.find(({ type }) => type === this.nowbtn)?.rest ?? '';
      return this.secondFloorFunc(index, rest);
    }
    const entry = this.entries[index];
    if (!entry) return;
    if (entry.type !== ACTION) return this.showSecondfloor(entry.type, entry);
    if (this.act(entry.rest)) this.closeUI();
  }

  private showSecondfloor(type: number, { rest }: Entry): void {
    this.floornum = 1;
    this.nowbtn = type;
    this.show2(this.secondPlaces(rest).map(placeName));
  }
  /** Behind its caption an entry of the second level names places. */
  private secondPlaces = (rest: string) => placesOf(splitText(rest).slice(1).join('#'));
  private secondFloorFunc(index: number, rest: string): void {
    const place = this.secondPlaces(rest)[index];
    if (place && Logic.deliverToFindNpc(place.id, true)) this.closeUI();
  }

  /** Does what the NPC is there for. False when the player has not set out. */
  private act(rest: string): boolean {
    const { id, duplicateId } = this.npcCfg;
    const [, first = 0, second = 0] = splitNum(rest);
    const target = id === NpcId.sbk && gd.union.checkMidSbkOpen() ? second : first;
    if (id === NpcId.kuafuqxzl) PvpShabakeModel.ins().send10();
    else if (id === NpcId.sbkhg) ShobakModel.ins().send14(target);
    else if (id === NpcId.tujianNpc) DuplicateModel.ins().send2(Number(duplicateId));
    else if (id === NpcId.SBKEntrance) {
      if (!gd.union.haveUnion) guildHub.open();
      gd.inst.sendReqEnterArpgMapMessaged(SIEGE_MAP);
    } else if (id === NpcId.sfmz) PlayModel.ins().send3(BURIED_TREASURE);
    else return Logic.deliverToFindNpc(target, true);
    return true;
  }
}
