import { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';
import { Label } from '../../engine/Label';
import { addresses } from '../../engine/resources';
import { textStyles } from '../../engine/theme';
import { StandingFigure } from '../../ui/figures/StandingFigure';
import type { GenreRow } from './rows';

const CARD = { w: 176, h: 252 };
const FEET = 196;
const SIZE = 0.72;

/** The card of a genre: its picture, and the own character in the clothes of the genre. */
export class GenreCard extends Group {
  private readonly art = this.addChild(new Image('ui:stage', CARD.w, CARD.h));
  private readonly figure: StandingFigure;
  private readonly title = this.addChild(new Label({ ...textStyles.heading, size: 21, align: 'center', stroke: 2 }));
  private look?: number;

  constructor() {
    super();
    this.setSize(CARD.w, CARD.h);
    this.anchorOffsetX = CARD.w / 2;
    this.anchorOffsetY = CARD.h / 2;
    this.touchArea = true;
    this.touchChildren = false;
    this.figure = new StandingFigure(this.addChildAt(new Group(), 1), CARD.w / 2, FEET, SIZE);
    this.title.width = CARD.w;
    this.title.y = CARD.h - 40;
  }

  /** The operator's pictures bear the name already. */
  show(genre: GenreRow | undefined): void {
    this.visible = !!genre;
    if (!genre) return;
    const { artName = '', name, model = 0 } = genre;
    const isPainted = !!addresses.of(artName);
    this.art.source = isPainted ? artName : 'ui:stage';
    this.title.text = isPainted ? '' : name;
    if (model === this.look) return;
    this.look = model;
    this.figure.showLook(model);
  }
}
