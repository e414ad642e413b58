import { splitText } from '../../config/split';
import { Button } from '../../engine/Button';
import { skin, withSkin } from '../../engine/skin';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { HEIGHT, NpcPanel, placeName, placesOf, speaker } from './NpcPanel';

/** Buttons stand this far apart. */
const STEP = 130;
const BACK = 3;
/** Room for five of them. */
const ROOM = 5 * STEP - 10;

const NpcLostLandDialogSkin = skin('NpcLostLandDialogSkin', {
  frame: 'drawer',
  w: ROOM + 32,
  h: HEIGHT,
  parts: {
    ...speaker,
    grp_npc: { ...speaker.grp_npc, w: ROOM },
    img_stage: { ...speaker.img_stage, w: ROOM },
    txt_name: { ...speaker.txt_name, w: ROOM },
    txt_desc: { ...speaker.txt_desc, w: ROOM },
    btn_grp: { kind: 'group', w: ROOM, h: 44 },
  },
  rows: `grp_npc
         txt_name
         txt_desc
         btn_grp`,
});

/** One way out of the talk: back, or to a place. */
export class NpcLostLandItem extends Button {
  constructor(
    caption: string,
    readonly deliver = 0,
    readonly index = 0,
  ) {
    super({ text: caption, look: index === BACK ? 'quiet' : 'next', w: STEP - 10 });
  }
}

/** Opens the ways into the lost land. */
export class NpcLostLandDialog extends withSkin(NpcPanel, NpcLostLandDialogSkin) {
  protected override readonly hasLeave = true;
  private btnArr: NpcLostLandItem[] = [];

  override refresh(): void {
    super.refresh();
    this.showMapData();
  }

  private showMapData(): void {
    if (!this.npcCfg?.deliver) return;
    const [words = '', ...ids] = splitText(splitText(this.npcCfg.deliver, '|')[1]);
    this.txt_desc.runs = Html.toEle(words);
    this.clearBtn();
    const places = placesOf(ids.join('#'));
    this.btnArr = [new NpcLostLandItem('返回', 0, BACK), ...places.map(place => new NpcLostLandItem(placeName(place), place.id))];
    for (const [i, button] of this.btnArr.entries()) {
      button.on('tap', () => this.choose(button));
      this.btn_grp.addChild(button).x = STEP * i;
    }
  }

  private choose({ index, deliver }: NpcLostLandItem): void {
    if (index === BACK) this.closeUI();
    else Logic.deliverToFindNpc(deliver, true);
  }

  private clearBtn(): void {
    for (const button of this.btnArr.splice(0)) button.dispose();
  }
}
