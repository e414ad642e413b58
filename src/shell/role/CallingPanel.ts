import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { ProgressBar } from '../../engine/ProgressBar';
import { pictureOf } from '../../engine/pictures';
import { getCareerName } from '../../util/logic/names';
import { pictureFor } from '../pictureFor';
import { CALLINGS, STRENGTHS } from './careers';
import { careerWord, LEAD, STILL_FOOT, still } from './figures';
import type { RoleParts } from './roleParts';

/** What a newcomer sees of the callings: their names, what the chosen one can do, and the others aside in the shadow. */
export class CallingPanel {
  private readonly bars: ProgressBar[];
  private readonly skills: Image[];

  constructor(private readonly ui: RoleParts) {
    [ui.txt_ways1, ui.txt_ways2, ui.txt_ways3].forEach((label, i) => (label.text = CALLINGS[i + 1]!.ways));
    [ui.img_sign1, ui.img_sign2, ui.img_sign3].forEach((image, i) => (image.source = `ui:key.off:${CALLINGS[i + 1]!.icon}`));
    this.bars = STRENGTHS.map(([name, fill], i) => {
      ui.grp_strengths.addChild(new Label({ text: name, color: '#9AA7A3' })).y = i * 24;
      const bar = ui.grp_strengths.addChild(new ProgressBar({ w: 160, h: 11, color: fill }));
      bar.setPosition(44, i * 24 + 5);
      return bar;
    });
    this.skills = [0, 1, 2, 3].map(i => {
      const skill = ui.grp_skills.addChild(new Image(null, 44, 44));
      skill.x = i * 54;
      return skill;
    });
    for (const image of [ui.img_side1, ui.img_side2]) image.filter = 'dark';
  }

  show(career: number): void {
    const { ui } = this;
    const calling = CALLINGS[career]!;
    [ui.txt_carrer1, ui.txt_carrer2, ui.txt_carrer3].forEach((image, i) => {
      const chosen = i + 1 === career;
      image.source = pictureFor(`word_create_job_0${i + 1}${chosen ? '_chosen' : ''}`, careerWord(i + 1, chosen));
      [ui.txt_ways1, ui.txt_ways2, ui.txt_ways3][i]!.color = chosen ? '#6B4415' : '#9AA7A3';
    });
    ui.txt_calling.text = getCareerName(career);
    ui.txt_about.text = calling.text;
    ui.img_tag.caption = calling.tag;
    this.bars.forEach((bar, i) => bar.glideTo(calling.strengths[i]!, 200));
    this.skills.forEach((skill, i) => (skill.source = `ui:key.off:${calling.skills[i]}`));
  }

  /** Puts the two callings that were not chosen beside the one in the light, or takes them away. */
  showOthers(career: number, sex: number, visible: boolean): void {
    const { ui } = this;
    const others = [1, 2, 3].filter(one => one !== career);
    [ui.img_side1, ui.img_side2].forEach((image, i) => {
      image.visible = visible;
      if (!visible) return;
      const scale = LEAD * 0.57;
      image.source = pictureOf(still(others[i]!, i === 0 ? 3 - sex : sex));
      image.scale = scale;
      image.setPosition([372, 744][i]! - STILL_FOOT[0] * scale, 520 - STILL_FOOT[1] * scale);
    });
  }
}
