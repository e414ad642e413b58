import { withSkin } from '../../engine/skin';
import { NpcCommonDialog, NpcCommonRender, openPlaces } from './NpcCommonDialog';
import { panelSkin } from './NpcPanel';

const PER_PAGE = 5;
const turn = { look: 'quiet', w: 88 } as const;

const NpcMultiPageSkin = panelSkin('NpcMultiPageSkin', ['scro_deliver', 'btn_back ~ txt_page ~ btn_on'], {
  scro_deliver: {},
  list_deliver: { in: 'scro_deliver', cell: NpcCommonRender },
  btn_back: { text: '上一页', ...turn },
  txt_page: { w: 60, h: 44, size: 17, align: 'center', valign: 'middle' },
  btn_on: { text: '下一页', ...turn },
});

/** Knows so many places that they take several pages. */
export class NpcMultiPage extends withSkin(NpcCommonDialog, NpcMultiPageSkin) {
  private page = 0;

  protected override initBase(): void {
    super.initBase();
    this.btn_back.on('tap', () => this.turn(-1));
    this.btn_on.on('tap', () => this.turn(1));
  }
  override refresh(): void {
    this.page = 0;
    super.refresh();
  }
  private turn(by: number): void {
    this.page += by;
    this.offer();
  }

  protected override offer(): void {
    const places = openPlaces(this.npcCfg.deliver);
    const pages = Math.max(1, Math.ceil(places.length / PER_PAGE));
    this.page = Math.min(this.page, pages - 1);
    this.list_deliver.data = places.slice(this.page * PER_PAGE, (this.page + 1) * PER_PAGE);
    this.txt_page.text = `${this.page + 1}/${pages}`;
    this.btn_back.enabled = this.page > 0;
    this.btn_on.enabled = this.page < pages - 1;
  }
}
