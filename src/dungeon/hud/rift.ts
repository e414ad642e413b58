import { gd, reminders } from '../../core/live';
import { Collection, ItemRenderer } from '../../engine/List';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { headOf } from '../../ui/figures/BossFigure';
import { HudPage, inColor, line, page, title } from '../../ui/HudPage';

const ALIVE = 1;
const HEAD = 44;
const Colour = { some: 50, none: 49 } as const;

interface Beast {
  id: number;
}

/** A beast of the rift; the dead ones are marked. */
class H5SKLFRender extends withSkin(
  ItemRenderer<Beast>,
  skin('H5SKLFRenderSkin', {
    w: HEAD,
    h: HEAD,
    parts: { img_head: { w: HEAD, h: HEAD }, img_die: { source: 'ui:seal', at: [0, 11], w: HEAD, h: 22 } },
  }),
) {
  protected override createChildren(): void {
    this.img_die.caption = '已死';
  }
  protected override dataChanged(): void {
    const { id = 0 } = this.data ?? {};
    const isAlive = gd.arpgInst.SKLFAllMonsterData?.[id] === ALIVE;
    this.img_head.source = headOf(id);
    this.img_head.filter = isAlive ? null : 'grey';
    this.img_die.visible = !isAlive;
  }
}

const H5SKLFCtrlSkin = skin('H5SKLFCtrlSkin', {
  ...page,
  parts: {
    txt_title: { ...title, text: '时空裂缝' },
    txt_time: line,
    grp_monsters: {},
    list_monster: { in: 'grp_monsters', cell: H5SKLFRender, layout: tile({ columns: 4, gap: 4 }) },
    txt_boss: line,
    txt_monster: line,
  },
  rows: `txt_title
         txt_time
         grp_monsters
         txt_boss
         txt_monster`,
});

/** The rift: how long it stays open, and which beasts live. */
export class H5SKLFCtrl extends withSkin(HudPage, H5SKLFCtrlSkin) {
  private readonly monsterData = new Collection<Beast>();

  protected override myCreated(): void {
    super.myCreated();
    this.list_monster.data = this.monsterData;

    this.hear(gd.arpgInst, {
      riftMonsters: this.updateAllMonsterInfo,
      riftMonsterDied: (data: unknown) => this.updateMonsterDieInfo(Number(data)),
    });
  }
  override refr(): void {
    this.countTo(this.activityEnd(reminders.sklfActId), left => {
      this.txt_time.text = `活动倒计时：${left}`;
      gd.arpgInst.checkShowNextReliveLeftTime();
    });
    this.updateAllMonsterInfo();
  }

  private updateAllMonsterInfo(): void {
    const beasts = gd.arpgInst.SKLFAllMonsterData;
    this.monsterData.replaceAll(Object.keys(beasts ?? {}).map(id => ({ id: Number(id) })));
    if (beasts) this.updateMonsterCountInfo();
  }
  private updateMonsterDieInfo(monsterId: number): void {
    const beast = this.monsterData.items.find(({ id }) => id === monsterId);
    if (beast) this.monsterData.itemUpdated(beast);
    if (gd.arpgInst.SKLFAllMonsterData) this.updateMonsterCountInfo();
  }
  private updateMonsterCountInfo(): void {
    const tell = (count: number): string => inColor(count, count > 0 ? Colour.some : Colour.none);
    this.txt_boss.html = `剩余兽王之王数量: ${tell(gd.arpgInst.SKLFBossCount)}`;
    this.txt_monster.html = `剩余兽王数量: ${tell(gd.arpgInst.SKLFMonsterCount)}`;
  }
}
