import { js_gameVars } from '../../core/settings';
import { Clip, fileSheet, paintedSheet, type Sheet } from '../../engine/Clip';
import type { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { pictureOf } from '../../engine/pictures';
import { load } from '../../engine/resources';
import { channelEntry } from '../channelPicture';
import { clipSheet, type ShellClip } from '../clips';
import { shell } from '../namespace';
import { hasFile, pictureFor } from '../pictureFor';
import { breathing, openingRing, STILL_FOOT, still, turningRing } from './figures';
import { clipPlace, type Place, stillPlace } from './placement';

type Slot = 1 | 2;
export interface Looks {
  career: number;
  sex: number;
}

/** The operator's picture set for the player's channel: its number and version; 0 for none. */
export function remoteSet(setting: string, subGames: boolean): { id: number; version: string } {
  const [entries = '', version = '0'] = setting.split('&');
  const mine = entries.split('_').find(entry => {
    const [channel, , subGame] = entry.split('#');
    if (!subGames) return channel === String(js_gameVars.channel) || channel === '0';
    return channelEntry(entry) || (channel === '0' && subGame === undefined && entry.includes('#'));
  });
  return { id: Number(mine?.split('#')[1]) || 0, version };
}

/** From here the places of the operator's figures count, however many roles there are. */
const FILE_PLACES: Readonly<Record<Slot, Place>> = { 1: { x: 440, y: 85, scale: 1 }, 2: { x: 680, y: 85, scale: 1 } };

const NAMES: Record<number, string> = { 1: 'role', 2: '1role' };

/** Brings the figures of the two slots: the operator's for the channel, those of the build, or what the house draws. */
export class RolePictures {
  private readonly supportId: number;
  private readonly resVer: string;
  private readonly resName: string;
  private readonly roleUrl = `${shell.g_TargetUrl}/assets/resource/logo/role`;
  private _offsetData: Record<string, Partial<Place> | undefined> = {};
  private readonly clips: Partial<Record<Slot, { clip: Clip; sheet: Sheet; isFile: boolean }>> = {};
  /** Who stands in a slot until he moves. */
  private readonly stills: Partial<Record<Slot, Image>> = {};
  /** Where the feet of each slot's figure are. */
  private readonly feet = { ...FILE_PLACES };
  /** What each slot shows or waits for; an answer for anything else comes too late. */
  private readonly wanted: Partial<Record<Slot, string>> = {};
  private _createClip: Clip | null = null;
  private _create1Clip: Clip | null = null;
  private ring: Promise<ShellClip> | null = null;
  private disposed = false;

  constructor(
    private readonly groups: Record<Slot, Group>,
    subGames: boolean,
  ) {
    const { id, version } = remoteSet(shell.g_RoleResIds, subGames);
    this.supportId = id;
    this.resVer = version;
    this.resName = id ? `${id}role` : (NAMES[js_gameVars.ctRoleModel ?? 0] ?? 'carrer');
  }

  /** The places of remote pictures come in a file of their own; the screen is laid out after it. */
  async loadOffsets(): Promise<void> {
    if (!this.supportId) return;
    const file = await load(`${this.roleUrl}/roleOffset.json?v=${this.resVer}`, 'json');
    if (file.ok && typeof file.data === 'object') this._offsetData = (file.data as typeof this._offsetData) ?? {};
    else console.warn('role offsets:', file.ok ? 'no object' : file.error);
  }

  private key({ career, sex }: Looks): string {
    return `${this.resName}${career}_${sex}`;
  }

  private addressOf(name: string, ending: string): string {
    return this.supportId ? `${this.roleUrl}/${name}.${ending}?v=${this.resVer}` : `img/${name}.${ending}`;
  }

  /** A figure of the operator's files; none when there is no such file. */
  private async fromFiles(name: string): Promise<Sheet | null> {
    const picture = this.addressOf(name, 'png');
    if (!this.supportId && !hasFile(picture)) return null;
    return fileSheet(name, this.addressOf(name, 'json'), picture);
  }

  /** Shows a moving figure in a slot; the one before it stays until the new one is there, or its still picture stands in for it. */
  async show(slot: Slot, looks: Looks | null): Promise<void> {
    const key = looks ? this.key(looks) : '';
    if (this.wanted[slot] === key) return;
    this.wanted[slot] = key;
    if (!looks) return this.drop(slot);
    const file = await this.fromFiles(key);
    if (!file && this.wanted[slot] === key && !this.clips[slot]) {
      this.drop(slot);
      this.stills[slot] = this.groups[slot].addChild(new Image(pictureOf(still(looks.career, looks.sex))));
      this.stills[slot].setPosition(-STILL_FOOT[0], -STILL_FOOT[1]);
    }
    const sheet = file ?? paintedSheet(breathing(key, looks.career, looks.sex));
    sheet.whenReady(() => {
      if (this.disposed || this.wanted[slot] !== key) return sheet.destroy();
      this.drop(slot);
      const clip = new Clip(sheet);
      if (file) this.place(clip, this.placeOf(slot, looks, clipPlace));
      this.groups[slot].addChild(clip);
      clip.play();
      this.clips[slot] = { clip, sheet, isFile: !!file };
      this.stand(slot, this.feet[slot]);
    });
  }

  /** Puts the figure of a slot on its feet; one of the operator's has its own place. */
  stand(slot: Slot, foot: Place): void {
    this.feet[slot] = foot;
    Object.assign(this.groups[slot], this.clips[slot]?.isFile ? FILE_PLACES[slot] : foot);
  }

  private drop(slot: Slot): void {
    const shown = this.clips[slot];
    this.stills[slot]?.dispose();
    delete this.stills[slot];
    delete this.clips[slot];
    shown?.clip.dispose();
    shown?.sheet.destroy();
  }

  private placeOf(slot: Slot, { career, sex }: Looks, table: typeof clipPlace): Partial<Place> {
    if (this.supportId) return this._offsetData[this.key({ career, sex })] ?? {};
    return table(js_gameVars.ctRoleModel, slot, career, sex);
  }

  private place(shown: Clip | Image, { x, y, scale }: Partial<Place>): void {
    if (x !== undefined && y !== undefined) shown.setPosition(x, y);
    if (scale) shown.scale = scale;
  }

  /** Puts a still figure and its grey copy where the moving one of the slot stands. */
  showStill(slot: Slot, looks: Looks, images: readonly Image[]): void {
    const foot = this.feet[slot];
    const name = this.supportId ? this.addressOf(`nimg_${this.key(looks)}`, 'png') : `nimg_${this.key(looks)}`;
    const isFile = hasFile(name);
    for (const image of images) {
      image.source = pictureFor(name, still(looks.career, looks.sex));
      if (!isFile) {
        image.scale = foot.scale;
        image.setPosition(foot.x - STILL_FOOT[0] * foot.scale, foot.y - STILL_FOOT[1] * foot.scale);
      } else if (!this.supportId) this.place(image, stillPlace(js_gameVars.ctRoleModel, slot, looks.career, looks.sex));
      else {
        const { x = 0, y = 0, scale } = this.placeOf(slot, looks, stillPlace);
        this.place(image, { x: FILE_PLACES[slot].x + x, y: FILE_PLACES[slot].y + y, scale });
      }
    }
  }

  /** The ring under the chosen role. */
  async ringAt(holder: Group, slot: Slot): Promise<void> {
    this.ring ??= clipSheet('create_eff1', () => turningRing('create_eff1'));
    const { sheet, isFile } = await this.ring;
    if (this.disposed) return sheet.destroy();
    this._create1Clip ??= holder.addChild(new Clip(sheet)).play();
    this._create1Clip.additive = true;
    if (isFile) this._create1Clip.setPosition(slot === 1 ? 360 : 630, 300);
    else this._create1Clip.setPosition(this.feet[slot].x, this.feet[slot].y - 4);
  }

  /** The ring opens once where a role was chosen. */
  async openRing(holder: Group, slot: Slot): Promise<void> {
    const { sheet, isFile } = await clipSheet('create_eff', () => openingRing('create_eff'));
    this.end(this._createClip);
    if (this.disposed) return sheet.destroy();
    const clip = holder.addChild(new Clip(sheet)).play(1);
    this._createClip = clip;
    clip.additive = true;
    if (isFile) clip.setPosition(slot === 1 ? 440 : 640, 50);
    else clip.setPosition(this.feet[slot].x, this.feet[slot].y - 4);
    clip.on('complete', () => this.end(clip));
  }

  private end(clip: Clip | null): void {
    const sheet = clip?.data;
    clip?.dispose();
    sheet?.destroy();
  }

  dispose(): void {
    this.disposed = true;
    for (const slot of [1, 2] as const) this.drop(slot);
    this.end(this._createClip);
    this.end(this._create1Clip);
  }
}
