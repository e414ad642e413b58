import type { Cell } from '../../config/cm';
import { numbers, setting } from '../../config/setting';
import { splitText } from '../../config/split';
import { cm, gd } from '../../core/live';
import type { IObserver, NewsId } from '../../core/Subject';
import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { SkillModel } from '../../net/modules/SkillModel';
import { keyPicture } from '../../ui/keyPicture';
import { fact } from '../item/itemHead';
import { lines } from '../lines';
import { PanelTip } from '../PanelTip';
import { awakeningSection } from '../suits/itemSuits';
import type { Panel } from '../TipPanel';

declare module '../../config/rows' {
  interface SkillsConditionRow {
    show?: string;
  }
}

interface Skill {
  skillId: number;
  level: number;
  skilltp?: number;
  skillSpecIds?: readonly number[];
}

/** A skill of the own character by its id, or any skill with what is known of it. */
interface SkillRecord {
  id: number;
  info?: Skill;
  /** The awakening group, and the career that it is for; 4 is any. */
  awaken?: readonly [group: number, career: number];
  /** What a skill's last awakening does, as a ready text. */
  specJXShow?: string;
}

const WIDTH = 292;
const SIDE_WIDTH = 282;
const ANY_CAREER = 4;
const ICON = 56;

/** The special effects (`skillSpecial`) of which the tooltip of a skill tells. */
const told = setting(18901, numbers());
const toldEffects = (ids: readonly number[] = []): string[] =>
  ids.filter(id => told().includes(id)).map(id => cm.skillSpecial[id]?.desc ?? '');

function headOf(name: string, icon: Cell, level: number): Group {
  const head = new Group();
  head.addChild(new Image('ui:skill.on', ICON, ICON)).setPosition(14, 12);
  head.addChild(new Image(keyPicture(icon), 40, 40)).setPosition(22, 20);
  const title = new Label({ text: name, font: 'title', size: 18, color: '#FFF0C4', stroke: 1 });
  title.width = WIDTH - 96;
  head.addChild(title).setPosition(82, 16);
  const rank = new Label();
  rank.html = fact('等级 ', level);
  head.addChild(rank).setPosition(82, 44);
  head.setSize(WIDTH, 84);
  return head;
}

/** What a skill does at its level, and how far it is awakened. It follows the skill while it is shown. */
export class SkillTips extends PanelTip implements IObserver {
  private drawn = '';

  private get skill(): SkillRecord {
    return typeof this.data === 'number' ? { id: this.data } : (this.data as SkillRecord);
  }

  override show(data: unknown, from?: number, x = 0, y = 0): void {
    super.show(data, from, x, y);
    gd.skill.addObserver(this);
    SkillModel.ins().send1();
  }

  /** The zone told of a skill. While this one stays as it is, so does what is being read. */
  update(id: NewsId): void {
    if (id !== 'skills' || this.drawn === this.state) return;
    this.clear();
    this.draw();
    this.place();
  }
  protected override draw(): void {
    this.drawn = this.state;
    super.draw();
  }
  private get known(): Skill | undefined {
    const { id, info } = this.skill;
    return info ?? gd.skill.roleSkillObject.skillDic[id];
  }
  private get state(): string {
    const { level, skilltp, skillSpecIds } = this.known ?? {};
    return JSON.stringify([level, skilltp, skillSpecIds]);
  }

  protected override panels(): (Panel | null)[] {
    const { awaken, specJXShow } = this.skill;
    const skill = this.known;
    if (!skill) return [];
    const broken = skill.skilltp === 1 ? cm.skill[cm.jinengtupo[skill.skillId]?.skill2 ?? 0] : undefined;
    const row = broken ?? cm.skill[skill.skillId];
    const levels = cm.skills_condition[skill.skillId] ?? {};
    const text = (levels[skill.level || 1] ?? levels[1])?.show ?? '';
    const byCareer = splitText(text, '&');
    const told = byCareer.length > 1 ? byCareer[gd.player.career - 1] : text;
    return [
      {
        width: WIDTH,
        head: headOf(row?.name ?? '', row?.icon, skill.level || 1),
        sections: [{ text: lines(told, ...toldEffects(skill.skillSpecIds)) }],
      },
      specJXShow ? { width: SIDE_WIDTH, sections: [{ text: specJXShow }] } : null,
      { width: SIDE_WIDTH, sections: [awaken ? awakeningOf(awaken) : null] },
    ];
  }

  override hide(): void {
    gd.skill.removeObserver(this);
    super.hide();
  }
}

function awakeningOf([group, career]: readonly [number, number]) {
  const level = gd.skill.newskillAwakenList[group] ?? 0;
  const own = career === ANY_CAREER || career === gd.player.career;
  return own && level > 0 ? awakeningSection(group, career, level) : null;
}
