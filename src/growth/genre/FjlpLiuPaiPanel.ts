import { cost, setting } from '../../config/setting';
import { cm, gd } from '../../core/live';
import { type RadioButton, RadioGroup } from '../../engine/Button';
import { horizontal } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { FeijianModel } from '../../net/modules/FeijianModel';
import { Carousel, type CarouselPlaces } from '../../ui/figures/Carousel';
import { COST, costLine, numbered, PAGE, slots } from '../../ui/growthSlots';
import { UIEffect } from '../../ui/marks';
import { UIBase } from '../../ui/UIBase';
import { getCareerName } from '../../util/logic/names';
import { FjlpSkillItem, SKILL } from './FjlpSkillItem';
import { GenreCard } from './GenreCard';
import { type GenreRow, genresOf, skillsOf } from './rows';

const CARDS = { y: 46, h: 272 };
const SKILLS = { y: 326, h: 78 };
/** In front, then behind on the right and on the left. */
const PLACES: CarouselPlaces = [
  { x: PAGE.w / 2, y: 136, scale: 1 },
  { x: PAGE.w - 116, y: 136, scale: 0.78 },
  { x: 116, y: 136, scale: 0.78 },
];

const FjlpLiuPaiPanelSkin = skin('FjlpLiuPaiPanelSkin', {
  ...PAGE,
  parts: {
    ...numbered('radio_career', [1, 2, 3], career => ({
      at: [(career - 1) * 121, 0],
      look: 'topTabWide',
      text: getCareerName(career),
      value: career,
    })),
    lab_title: { at: [386, 0], h: 38, valign: 'middle', style: 'dim', text: '当前流派' },
    txt_title: { at: [464, 0], w: 140, h: 38, valign: 'middle', style: 'heading', size: 19 },
    img_cards: { at: [0, CARDS.y], source: 'ui:inset', w: PAGE.w, h: CARDS.h },
    grp_cards: { at: [0, CARDS.y], w: PAGE.w, h: CARDS.h },
    img_skills: { at: [0, SKILLS.y], source: 'ui:inset', w: PAGE.w, h: SKILLS.h },
    lab_skills: { at: [16, SKILLS.y], h: SKILLS.h, valign: 'middle', style: 'heading', text: '满级技能' },
    list_skills: {
      at: [116, SKILLS.y + 9],
      w: PAGE.w - 128,
      h: SKILL,
      scroll: 'sideways',
      cell: FjlpSkillItem,
      layout: horizontal({ gap: 12 }),
    },
    img_rule: slots.rule,
    btn_choose: { ...slots.button, text: '选 择' },
  },
});

/** What it costs to leave the chosen genre of the flying sword for another one. */
const change = setting(500301, cost);

/** The genres of each career on a carousel; the one in front can be chosen. */
export class FjlpLiuPaiPanel extends withSkin(UIBase, FjlpLiuPaiPanelSkin) {
  private readonly careers = new RadioGroup();
  private cards: GenreCard[] = [];
  private carousel!: Carousel;
  /** Whose genres are shown. */
  private career = 0;

  protected override myCreated(): void {
    this.list_skills.selectable = false;
    this.cards = PLACES.map(() => this.grp_cards.addChild(new GenreCard()));
    this.carousel = new Carousel(this.cards, PLACES);
    for (const [at, card] of this.cards.entries()) this.addAutoEventListener(() => this.carousel.turn(at) && this.showGenres(), card);
    for (const radio of this.radios) radio.group = this.careers;
    this.listen(this.careers, 'change', radio => this.chooseCareer(Number(radio.value)));
    this.addAutoEventListener(() => this.choose(), this.btn_choose);

    this.hear(gd.angler, { hints: this.showGenres });
    this.hear(gd.feijian, { sword: this.showGenres });
  }
  override refr(): void {
    this.career = gd.player.career;
    this.showGenres();
  }

  private get radios(): RadioButton[] {
    return [this.radio_career1, this.radio_career2, this.radio_career3];
  }
  private get inFront(): GenreRow | undefined {
    return genresOf(this.career)[this.carousel.front];
  }

  private chooseCareer(career: number): void {
    if (!this.carousel.isTurning) this.career = career;
    this.showGenres();
  }
  private choose(): void {
    if (!this.carousel.isTurning && this.inFront) FeijianModel.ins().send4(this.inFront.id);
  }

  private showGenres(): void {
    const { liupaiId } = gd.feijian;
    const { career: own } = gd.player;
    const isOwn = this.career === own;
    const genres = genresOf(this.career);
    this.careers.selectedValue = this.career;
    for (const radio of this.radios) this.updateUIEff(radio, !liupaiId && radio.value === own ? UIEffect.BUTTON_EFF_RED : null);
    this.txt_title.text = cm.feijian_genre[liupaiId]?.name ?? '未选择';
    for (const [at, card] of this.cards.entries()) card.show(genres[at]);
    this.list_skills.data = skillsOf(this.inFront, false);
    this.btn_choose.setLook(isOwn ? 'main' : 'quiet');
    this.addUseConsumption(liupaiId ? costLine(change()) : null, COST.x, COST.y);
    this.updateHint(this.btn_choose, !liupaiId && isOwn, this.btn_choose.width - 8);
  }
}
