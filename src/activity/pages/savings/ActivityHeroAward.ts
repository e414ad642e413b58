import { type Cell, rowsOf, type Table } from '../../../config/cm';
import type { ZhanlinghuanhuaRow } from '../../../config/rows';
import { splitNum } from '../../../config/split';
import { cm, gd } from '../../../core/live';
import { ResUrl } from '../../../core/ResUrl';
import { skin, withSkin } from '../../../engine/skin';
import { UIMonsterAnimation } from '../../../scene/preview/UIMonsterAnimation';
import { UISceneEffectAnimation } from '../../../scene/preview/UISceneEffectAnimation';
import { wordPicture } from '../../../ui/wordPicture';
import { formLevels } from '../../../util/forms';
import { Html } from '../../../util/Html';
import { Logic } from '../../../util/Logic';
import { getCol } from '../../../util/logic/colours';
import { ActivityPage } from '../ActivityPage';
import { ALWAYS } from '../Countdown';
import { headParts, PAGE } from '../head';

interface ActivityShowRow {
  showcondition?: Cell;
  /** Where the model stands, and how large a title is (1: its own size): "x#y#scale". */
  posxy: string;
  /** A title, or else a group of forms. */
  model?: number;
  group?: number;
  buffid2: number;
  buffid3?: number;
  picture1?: string;
  picture2?: string;
  picture3?: string;
  skill_pic?: string;
  link?: Cell;
}
declare module '../../../config/rows' {
  interface ZhanlinghuanhuaRow {
    effect?: number;
  }
}
declare module '../../../config/cm' {
  interface Cm {
    /** Looks that an activity leads to. */
    activityshow: Table<Table<ActivityShowRow>>;
    zhanlinghuanhua: Table<Table<ZhanlinghuanhuaRow>>;
  }
}

const PICTURES = 78;
const Model = { action: 99, down: 4 } as const;
/** The level of a look that unlocks its skill. */
const UNLOCKS = 5;
/** Between the words of the preview, and the least room for the last of them. */
const GAP = 15;
const LEAST = 80;
const YELLOW = 16_776_960;
const Color = { done: 50, short: 49 } as const;

/** The level of a look: of a title, or of a group of forms, whose first one counts as level 1 once it was raised. */
export function levelOf({ model, group = 0 }: Pick<ActivityShowRow, 'model' | 'group'>): number {
  if (model) return Number(gd.fame.getFashionLevel(model) ?? 0);
  const level = formLevels()[group] ?? 0;
  return level > 0 ? level + 1 : 0;
}

const picture = (name: string | undefined): string | null => (name ? ResUrl.url(name, PICTURES) : null);
const ActivityHeroAwardSkin = skin('ActivityHeroAwardSkin', {
  ...PAGE,
  parts: {
    ...headParts,
    img_stage: { source: 'ui:stage', at: [0, 98], w: 604, h: 386, touch: false },
    model_grp: { at: [0, 98], w: 604, h: 386, touch: false },
    img_header: { at: [16, 9], touch: false },
    img_title: { at: [20, 110], w: 200, h: 40, touch: false },
    img_words: { source: 'ui:glass', at: [8, 404], w: 428, h: 72, touch: false },
    lab_des: { at: [20, 372], w: 360, h: 100, stroke: 1.4, wrap: true, valign: 'bottom', pitch: 22 },
    lab_yl: { kind: 'button', at: [466, 110], w: 126, h: 38, look: 'next', text: '满级预览' },
    btn_get: { at: [448, 422], w: 142, h: 48, look: 'main', text: '前往获取' },
    grp_cover: { w: 604, h: 484, visible: false },
    img_cover: { source: 'ui:backdrop', in: 'grp_cover', w: 604, h: 484 },
    grp_skill: { at: [142, 106], w: 320, h: 330, visible: false, touch: false },
    img_skill: { source: 'ui:plate', in: 'grp_skill', w: 320, h: 330 },
    img_icon: { in: 'grp_skill', at: [20, 20], w: 64, h: 64 },
    img_name: { in: 'grp_skill', at: [98, 20], w: 200, h: 34 },
    img_rank: { in: 'grp_skill', at: [204, 60], w: 94, h: 24 },
    lab_suo: { in: 'grp_skill', at: [98, 60], w: 100, h: 24, valign: 'middle' },
    lab_tip0: { in: 'grp_skill', at: [20, 102], w: 280, wrap: true, pitch: 22 },
    lab_tip1: { in: 'grp_skill', at: [20, 0], w: 280, wrap: true, pitch: 22 },
  },
});

/** A look that can be won elsewhere, and what it gives at its full level. */
export class ActivityHeroAward extends withSkin(ActivityPage, ActivityHeroAwardSkin) {
  protected override readonly timeLook = ALWAYS;
  private readonly title = new UIMonsterAnimation();
  private readonly form = new UISceneEffectAnimation();

  private get shown(): ActivityShowRow | undefined {
    return rowsOf(cm.activityshow[this.actMsg.id]).find(({ showcondition }) => Logic.checkCondition(showcondition));
  }

  protected override myCreated(): void {
    this.addAutoEventListener(() => Logic.checkLinkOpen(this.shown?.link), this.btn_get);
    this.addAutoEventListener(() => this.preview(true), this.lab_yl);
    this.addAutoEventListener(() => this.preview(false), this.img_cover);
  }

  /** Shows what the look can do at its full level, until the next tap. */
  private preview(on: boolean): void {
    this.grp_cover.visible = this.grp_skill.visible = on;
  }

  protected override showPage(): void {
    wordPicture(this.img_header, this.txt_name, ResUrl.url('gdtitle', PICTURES));
  }

  protected override updateInfo(): void {
    const { shown } = this;
    if (!shown) return;
    const words = cm.buff[shown.buffid2]?.tipstxt ?? '';
    this.lab_des.html = `满级效果：\n${Html.str(words, YELLOW)}`;
    this.lab_tip0.html = words;
    this.lab_tip1.html = cm.buff[shown.buffid3 ?? 0]?.tipstxt ?? '';
    this.lab_tip1.y = this.lab_tip0.y + this.lab_tip0.height + GAP;
    this.img_skill.height = this.lab_tip1.y + Math.max(LEAST, this.lab_tip1.height) + GAP;
    this.img_title.source = picture(shown.picture1);
    this.img_name.source = picture(shown.picture2);
    this.img_rank.source = picture(shown.picture3);
    this.img_icon.source = picture(shown.skill_pic);
    const level = levelOf(shown);
    const missing = `(${Html.str(level, getCol(Color.short))}/${UNLOCKS})解锁`;
    this.lab_suo.html = level >= UNLOCKS ? Html.str('已解锁', getCol(Color.done)) : missing;
    this.showModel(shown);
  }

  private showModel({ model, group = 0, posxy }: ActivityShowRow): void {
    const [x = 0, y = 0, scale = 1] = splitNum(posxy);
    if (!model) return this.form.setPosition(x, y).init(this.model_grp, Object.values(cm.zhanlinghuanhua[group] ?? {})[0]?.effect ?? 0);
    Object.assign(this.title, { x, y });
    const title = cm.title[model];
    this.title.init2(this.model_grp, Number(title?.model), Model.action, Model.down, scale, { name: title?.name });
  }
}
