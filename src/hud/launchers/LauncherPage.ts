import { hubPage } from '../../core/doors';
import { ncm, uim } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { UIBase } from '../../ui/UIBase';
import { LauncherTile } from './LauncherTile';
import { PLACEHOLDER, type TileLink } from './tileLinks';

const GAP = 12;
const DOT = 18;

/** A page of tiles that lead to other windows. */
export abstract class LauncherPage extends withSkin(UIBase, skin('LauncherPageSkin', { parts: {} })) {
  /** What the tiles are, how many there may be, and how many lines each has below its name. */
  protected abstract readonly list: {
    readonly tiles: () => readonly TileLink[];
    readonly most: number;
    readonly columns: number;
    readonly lines: 1 | 2;
  };
  /** The room that they share. */
  protected abstract readonly room: { readonly w: number; readonly h: number };
  jumpLink: TileLink[] = [];
  protected tiles: LauncherTile[] = [];

  /** Lays out the tiles row by row; a row that isn't full stands in the middle. */
  protected override myCreated(): void {
    const { most, columns, lines } = this.list;
    const [w, h] = [(this.room.w + GAP) / columns - GAP, (this.room.h + GAP) / Math.ceil(most / columns) - GAP];
    this.tiles = Array.from({ length: most }, (_, at) => {
      const row = Math.floor(at / columns);
      const free = columns - Math.min(columns, most - row * columns);
      const tile = this.addChild(new LauncherTile(Math.floor(w), Math.floor(h), lines));
      tile.setPosition(Math.round(((at % columns) + free / 2) * (w + GAP)), Math.round(row * (h + GAP)));
      this.addAutoEventListener(() => this.onTouchGroup(at), tile);
      return tile;
    });
  }
  override refr(): void {
    this.jumpLink = this.list.tiles().slice(0, this.list.most);
    for (const [at, tile] of this.tiles.entries()) {
      const link = this.jumpLink[at];
      tile.visible = !!link;
      if (link) this.showTile(tile, link);
    }
  }

  protected abstract showTile(tile: LauncherTile, link: TileLink): void;

  private onTouchGroup(at: number): void {
    const link = this.jumpLink[at];
    if (link?.window === PLACEHOLDER) ncm.err('敬请期待');
    else if (link) this.follow(link);
  }
  /** Opens the window of a tile, or closes it. */
  protected follow({ window, tab, sub }: TileLink): void {
    uim.showOrHide(window, hubPage.tell(undefined, tab, sub));
  }

  protected mark(tile: LauncherTile | undefined, isRed: unknown): void {
    if (tile) this.updateHint(tile, isRed, tile.width - DOT, DOT / 2);
  }
}
