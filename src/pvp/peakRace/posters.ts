import { gd } from '../../core/live';
import { DAY_MS } from '../../core/time';
import { ItemRenderer } from '../../engine/List';
import { tile } from '../../engine/layouts';
import { addresses } from '../../engine/resources';
import { type Part, skin, withSkin } from '../../engine/skin';
import { UIBase } from '../../ui/UIBase';
import { met, plain } from '../../ui/words';
import { DateUtil } from '../../util/DateUtil';
import { daysToRace, stages, truce } from './raceDay';
import { groupsOfRace, raceSize } from './raceSize';
import { clockText, dayText } from './raceWords';

const PAGE = { w: 824, h: 508 } as const;
const LANTERN = { w: 128, h: 130 } as const;

/** A group of the race as a lantern. */
class RaceLantern extends withSkin(
  ItemRenderer<string>,
  skin('RaceLanternSkin', {
    ...LANTERN,
    parts: {
      img_light: { source: 'ui:light:F4C566', at: [-11, -10], w: 150, h: 150 },
      img_disc: { source: 'ui:key.off', at: [18, 19], w: 92, h: 92 },
      txt_name: { w: LANTERN.w, h: LANTERN.h, size: 27, font: 'title', color: '#FFF0C4', align: 'center', valign: 'middle', stroke: 1.5 },
    },
  }),
) {
  protected override dataChanged(): void {
    this.txt_name.text = this.data;
  }
}

const COLUMNS = 4;
/** The middle of the lanterns. */
const MIDDLE = 232;

const parts = {
  img_bg: { source: 'ui:stage.arena:far', w: PAGE.w, h: 440, touch: false },
  txt_head: { style: 'screenTitle', text: '跨服比武决战', at: [0, 8], w: PAGE.w, size: 30 },
  list_groups: { at: [0, 64], w: PAGE.w, cell: RaceLantern, layout: tile({ columns: COLUMNS, gap: 24, centered: true }), touch: false },
  img_text: { source: 'ui:inset', at: [0, 452], w: PAGE.w, h: 56 },
  txt_time: { at: [16, 452], w: PAGE.w - 32, h: 56, size: 18, align: 'center', valign: 'middle' },
} as const satisfies Record<string, Part>;

/** Before the race: when it will be, and between how many groups. */
export class KuafuWzzbFourFinal extends withSkin(UIBase, skin('KuafuWzzbFourFinalSkin', { ...PAGE, parts })) {
  override refr(): void {
    const day = dayText(DateUtil.serverNow() + daysToRace() * DAY_MS);
    const [rest, start] = [truce(), stages()[0]!.bout].map(second => met(clockText(second), true));
    this.txt_time.html = `${plain(day)}${rest}${plain('比武大会休战 ')}${start}${plain(' 开启跨服比武决战')}`;
    const groups = groupsOfRace();
    this.list_groups.data = groups;
    const rows = Math.ceil(groups.length / COLUMNS);
    this.list_groups.y = MIDDLE - (rows * LANTERN.h + (rows - 1) * 24) / 2;
  }
}

/** The same with a picture for more groups. */
export class KuafuWzzbEightFinal extends withSkin(KuafuWzzbFourFinal, skin('KuafuWzzbEightFinalSkin', { ...PAGE, parts })) {
  override refr(): void {
    super.refr();
    const many = gd.peakRace.isMidKuafu() ? 'bg_8group_1' : 'bg_8group';
    const picture = `resource/jpg/${raceSize().groups === 6 ? 'bg_6group' : many}.png`;
    const isOwn = !!addresses.of(picture); // the operator's own shows the groups
    if (isOwn) this.img_bg.source = picture;
    this.txt_head.visible = this.list_groups.visible = !isOwn;
  }
}
