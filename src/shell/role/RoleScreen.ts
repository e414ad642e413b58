import { js_gameVars } from '../../core/settings';
import { RadioGroup } from '../../engine/Button';
import { clock } from '../../engine/clock';
import type { Group } from '../../engine/Group';
import type { Image } from '../../engine/Image';
import type { Label } from '../../engine/Label';
import { pictureOf } from '../../engine/pictures';
import { buttonLooks } from '../../engine/theme';
import { stopTweens, tween } from '../../engine/tween';
import type { Long } from '../../net/Long';
import { getCareerName } from '../../util/logic/names';
import type { RoleSlots } from '../settings';
import { CallingPanel } from './CallingPanel';
import { LEAD, stillRing } from './figures';
import { type Looks, RolePictures } from './RolePictures';
import type { RoleParts } from './roleParts';

Object.assign(buttonLooks, {
  calling: { up: 'ui:input', on: 'ui:row.on', ink: '#F4EAD3', height: 90 },
  choice: { up: 'ui:button.quiet', on: 'ui:button.main', ink: '#E1DAC0', onInk: '#3B2006', height: 40, text: { font: 'title' } },
  dice: { up: 'ui:key.on:rolling-dices', ink: '#3B2006', width: 40, height: 40 },
});

const SECONDS = 30;
const TIP = 1000;
const FADE = 180;
const REFUSED = '渠道禁止创角';
const FULL = '角色已满';
/** Where the zone refuses a role without saying why. */
export const NOT_CREATED = '角色没有创建成功，请换个名字再试';

const GAP = 12;

/** Where the figures stand: the chosen one in the light, two side by side, or one aside in the shadow. */
const LEADING = { x: 560, y: 546, scale: LEAD };
const LEFT = { x: 420, y: 520, scale: LEAD * 0.8 };
const RIGHT = { x: 710, y: 520, scale: LEAD * 0.8 };
const ASIDE = { x: 372, y: 520, scale: LEAD * 0.57 };

/** What the shell's screen and the one within the game do differently. */
export interface RoleVariant {
  /** The role that is chosen at first, when it stands in the second slot. */
  lastRole: Long | undefined;
  zoneName: string;
  /** Creates by itself after a while. */
  countdown: boolean;
  /** A new role begins with a sex drawn at random, else always with the first. */
  randomSex: boolean;
  /** Picture sets for single sub-games are known. */
  subGames: boolean;
  /** The start button looks at the create panel, else only at the chosen role. */
  startsByPanel: boolean;
  refusesRoles(): boolean;
  /** False when the player has to agree to the terms first. */
  mayStart(): boolean;
  createRole(name: string, sex: number, career: number): void;
  createByItself(name: string, sex: number, career: number): void;
  askName(sex: number): void;
  enter(role: Long): void;
  leave(): void;
  /** Restoring and deleting roles. */
  help(): void;
}

interface Words {
  plate: Image;
  name: Label;
  career: Label;
  level: Label;
}

/** A plate at the feet of a figure: the name, and below it career and level. */
function placeWords({ plate, name, career, level }: Words, { x, y }: typeof LEADING, visible: boolean): void {
  const left = x - (career.textWidth + GAP + level.textWidth) / 2;
  plate.setPosition(x - plate.width / 2, y - 26);
  name.setPosition(x - name.textWidth / 2, y - 24);
  career.setPosition(left, y + 1);
  level.setPosition(left + career.textWidth + GAP, y + 1);
  for (const part of [plate, name, career, level]) part.visible = visible;
}

/** What stands at the edges, and how much of its margin may go. */
const AT_LEFT = [
  ...['btn_carrer', 'img_sign', 'txt_carrer', 'txt_ways'].flatMap(name => [1, 2, 3].map(n => `${name}${n}`)),
  ...['btn_return', 'btn_huifu', 'btn_delete', 'grp_jhm'],
];
const AT_RIGHT = ['txt_zara', 'grp_about', 'btn_sex1', 'btn_sex2', 'txt_limitTime', 'btn_create', 'btn_start'];
const SPARE = 20;

const random = (most: number): number => 1 + Math.floor(Math.random() * most);

/** Shows the account's roles on the zone, lets the player enter with one or create another. Both screens are made of it. */
export class RoleScreen {
  nowcarrer = 1;
  nowsex = 1;
  selectindex: 1 | 2 = 1;
  nowuid: Long | undefined;
  time = SECONDS;
  private timeOut = 0;
  private tipTimer = 0;
  private readonly careers = new RadioGroup();
  private readonly sexes = new RadioGroup();
  private readonly pictures: RolePictures;
  private readonly callings: CallingPanel;
  /** The roles for which the screen was laid out. */
  private laidOutFor = '';
  /** What belongs to each of the two roles. */
  private readonly slots;
  /** By how much the edges have moved inward. */
  private inset = 0;

  constructor(
    private readonly ui: RoleParts,
    private readonly variant: RoleVariant,
  ) {
    this.pictures = new RolePictures({ 1: ui.eff_grp0, 2: ui.eff_grp1 }, variant.subGames);
    this.callings = new CallingPanel(ui);
    this.slots = [
      {
        slot: 1,
        figure: ui.eff_grp0,
        still: ui.img_role1,
        grey: ui.img_roleg1,
        choose: ui.btn_choose1,
        plate: ui.img_plate0,
        name: ui.txt_name0,
        career: ui.txt_c0,
        level: ui.txt_level0,
      },
      {
        slot: 2,
        figure: ui.eff_grp1,
        still: ui.img_role2,
        grey: ui.img_roleg2,
        choose: ui.btn_choose2,
        plate: ui.img_plate1,
        name: ui.txt_name1,
        career: ui.txt_c1,
        level: ui.txt_level1,
      },
    ] as const;
  }

  private get roles(): RoleSlots | undefined {
    return js_gameVars.createRoleMsg;
  }
  /** How many roles the account has; a second one without a first is none of the known cases. */
  private get count(): number {
    const { roleName1, roleName2 } = this.roles ?? {};
    return roleName1 ? (roleName2 ? 2 : 1) : 0;
  }
  private looksOf(slot: 1 | 2): Looks {
    const roles = this.roles!;
    return slot === 1 ? { career: roles.career1, sex: roles.sex1 } : { career: roles.career2, sex: roles.sex2 };
  }
  private get preview(): Looks {
    return { career: this.nowcarrer, sex: this.nowsex };
  }
  private get panelOpen(): boolean {
    return this.ui.create_grp.visible;
  }

  async build(): Promise<void> {
    const { ui, variant } = this;
    if (variant.randomSex) this.randomSex();
    const last = variant.lastRole;
    this.select(last && !last.isZero() && this.roles?.uid2.equals(last) ? 2 : 1);
    ui.img_ring.source = pictureOf(stillRing);
    ui.img_ring.additive = true;
    this.wire();
    this.setCarrer();
    ui.txt_zara.text = variant.zoneName;
    await this.pictures.loadOffsets();
    if (!ui.disposed) this.setinfo();
  }

  private wire(): void {
    const { ui, variant } = this;
    for (const button of [ui.btn_carrer1, ui.btn_carrer2, ui.btn_carrer3]) button.group = this.careers;
    for (const button of [ui.btn_sex1, ui.btn_sex2]) button.group = this.sexes;
    this.careers.on('change', this.onChangeUIType, this);
    this.sexes.on('change', this.onChangeUIType1, this);
    for (const { slot, still, grey, choose } of this.slots) {
      grey.filter = 'grey';
      for (const part of [still, choose]) part.on('tap', () => this.changecarrer(slot));
    }
    ui.btn_start.on('tap', this.startgame, this);
    ui.btn_create.on('tap', this.createrole, this);
    ui.btn_random.on('tap', this.setrandomname, this);
    ui.btn_close.on('tap', this.closecreate, this);
    ui.btn_return.on('tap', () => variant.leave());
    ui.btn_huifu.on('tap', () => variant.help());
    ui.btn_delete.on('tap', () => variant.help());
    // Who has typed a name wants the new role, also where the start button enters with the old one. On a phone he puts the keyboard away.
    if (!js_gameVars.isMobile) ui.txt_input.on('complete', variant.startsByPanel ? this.startgame : this.putcreaterole, this);
  }

  /** The stage shows so much of the screen's width: on a tablet its edges move inward. */
  fit(width: number): void {
    const inset = Math.max(0, (this.ui.width - width) / 2 - SPARE);
    const parts = this.ui as unknown as Record<string, Group | undefined>;
    for (const name of AT_LEFT) if (parts[name]) parts[name].x += inset - this.inset;
    for (const name of AT_RIGHT) if (parts[name]) parts[name].x -= inset - this.inset;
    this.inset = inset;
  }

  /** Everything that tells of the career being created. */
  setCarrer(): void {
    this.careers.selectedValue = this.nowcarrer;
    this.callings.show(this.nowcarrer);
  }

  /** Lays the screen out from the account's roles. Called again whenever they change. */
  setinfo(): void {
    const { ui, roles, count } = this;
    if (!roles) return;
    const told = `${roles.uid1} ${roles.uid2}`;
    // After a lost line the zone tells the same again: what the player has chosen and written for a new role stays.
    if (told === this.laidOutFor) return void (this.panelOpen && this.restartTime());
    this.laidOutFor = told;
    if (roles.roleName2 && !count) return this.isShoweff();
    ui.create_grp.visible = count === 0;
    this.stopTime();
    if (count === 0) {
      ui.txt_input.text = roles.randomRoleName;
      this.restartTime();
      this.randomcarrer();
      if (!this.variant.randomSex) this.nowsex = 1;
      this.sexes.selectedValue = this.nowsex;
    }
    this.nowuid = this.selectindex === 2 && count === 2 ? roles.uid2 : roles.uid1;
    if (count < 2) this.selectindex = 1;
    for (const { slot, name, career, level } of this.slots) {
      name.text = slot === 1 ? roles.roleName1 : roles.roleName2;
      level.text = `${slot === 1 ? roles.level1 : roles.level2}级`;
      career.text = getCareerName(this.looksOf(slot).career);
    }
    this.place();
    this.checkload();
    this.isShoweff();
  }

  /** Puts figures, names and buttons where the case wants them. */
  private place(): void {
    const { ui, count, panelOpen, selectindex } = this;
    const both = count === 2;
    const addsOne = count === 1 && panelOpen;
    const places = both ? [LEFT, RIGHT] : addsOne ? [ASIDE, LEADING] : [LEADING, RIGHT];
    for (const { slot, figure, still, grey, choose, ...words } of this.slots) {
      const place = places[slot - 1]!;
      this.pictures.stand(slot, place);
      figure.visible = both ? selectindex === slot : slot === 1 || addsOne;
      // The figure in the light lets taps through to what lies below it.
      figure.touchEnabled = figure.touchChildren = !figure.visible;
      still.visible = grey.visible = both && selectindex !== slot;
      if (both) this.pictures.showStill(slot, this.looksOf(slot), [still, grey]);
      choose.visible = both;
      choose.setPosition(place.x - choose.width / 2, 200);
      placeWords(words, place, !panelOpen && slot <= count);
    }
    // Who looks on while another role is made stands in the shadow.
    ui.eff_grp0.filter = addsOne ? 'dark' : null;
    ui.img_ring.visible = panelOpen;
    ui.txt_title.text = panelOpen ? '创建角色' : '选择角色';
    ui.btn_create.visible = !panelOpen && count < 2;
    ui.btn_close.visible = addsOne;
    ui.btn_huifu.visible = ui.btn_delete.visible = count > 0 && !panelOpen;
  }

  /** Loads the figures that the case shows. */
  checkload(): void {
    const { count, panelOpen, pictures } = this;
    void pictures.show(1, count === 0 ? this.preview : this.looksOf(1));
    void pictures.show(2, count === 2 ? this.looksOf(2) : count === 1 && panelOpen ? this.preview : null);
    this.callings.showOthers(this.nowcarrer, this.nowsex, count === 0);
  }

  isShoweff(): void {
    this.ui.createClip0.visible = !!this.roles?.roleName1;
    void this.pictures.ringAt(this.ui.createClip0, this.selectindex);
  }

  private select(slot: 1 | 2): void {
    this.selectindex = slot;
    this.nowuid = slot === 1 ? this.roles?.uid1 : this.roles?.uid2;
  }

  /** The player chose a slot. */
  changecarrer(slot: 1 | 2): void {
    if (slot === this.selectindex || this.count < 2) return;
    this.select(slot);
    this.place();
    this.isShoweff();
    void this.pictures.openRing(this.ui.createClip0, slot);
    // The colour fades out of the role that was chosen before.
    const { grey } = this.slots[slot === 1 ? 1 : 0];
    stopTweens(grey);
    grey.alpha = 0;
    tween(grey).to({ alpha: 1 }, FADE);
  }

  randomSex(): void {
    this.nowsex = random(2);
    this.sexes.selectedValue = this.nowsex;
  }
  private newSex(): void {
    if (this.variant.randomSex) this.randomSex();
    else this.sexes.selectedValue = this.nowsex = 1;
  }
  randomcarrer(): void {
    this.nowcarrer = random(3);
    this.setCarrer();
  }

  private onChangeUIType(): void {
    this.restartTime();
    this.nowcarrer = this.careers.selectedValue as number;
    this.setCarrer();
    this.checkload();
  }
  private onChangeUIType1(): void {
    this.restartTime();
    this.nowsex = this.sexes.selectedValue as number;
    this.checkload();
  }

  private restartTime(): void {
    this.time = SECONDS;
    this.setTimeLimit();
  }

  /** Counts down, then creates the role that the player left as it is. */
  setTimeLimit(): void {
    if (!this.variant.countdown) return;
    const { txt_limitTime } = this.ui;
    clock.cancel(this.timeOut);
    const step = () => {
      txt_limitTime.text = `(${this.time})`;
      if (--this.time >= 0) return;
      clock.cancel(this.timeOut);
      this.timeOut = 0;
      this.createByItself();
    };
    txt_limitTime.visible = true;
    this.timeOut = clock.every(1000, step);
    step();
  }

  private stopTime(): void {
    clock.cancel(this.timeOut);
    this.timeOut = 0;
    this.time = SECONDS;
    this.ui.txt_limitTime.visible = false;
  }

  /** Asks the zone for the new role, where roles may be created. */
  private request(create: RoleVariant['createRole']): void {
    const { ui, variant, nowsex, nowcarrer } = this;
    if (variant.refusesRoles()) this.tip(REFUSED);
    else create.call(variant, ui.txt_input.text, nowsex, nowcarrer);
  }

  createByItself(): void {
    this.request(this.variant.createByItself);
  }
  putcreaterole(): void {
    this.request(this.variant.createRole);
  }

  startgame(): void {
    const { ui, variant, nowuid, panelOpen } = this;
    if (!variant.mayStart()) return;
    const hasRole = !!nowuid && !nowuid.isZero();
    const creates = variant.startsByPanel ? panelOpen : !hasRole;
    if (!creates && hasRole) variant.enter(nowuid);
    else if (creates && (this.roles?.randomRoleName || ui.txt_input.text)) this.putcreaterole();
  }

  /** Opens the panel for a further role. */
  createrole(): void {
    const { ui, count } = this;
    if (count === 2) return console.log(FULL);
    ui.create_grp.visible = true;
    this.restartTime();
    this.newSex();
    this.variant.askName(this.nowsex);
    this.randomcarrer();
    this.place();
    this.checkload();
    ui.createClip0.visible = false;
  }

  closecreate(): void {
    this.stopTime();
    this.ui.create_grp.visible = false;
    this.newSex();
    this.place();
    this.checkload();
    this.isShoweff();
  }

  setrandomname(): void {
    this.restartTime();
    this.variant.askName(this.nowsex);
  }

  /** A name came from the zone. */
  takeName(name: string): void {
    this.ui.txt_input.text = name;
  }

  tip(text: string): void {
    const { txt_wordtip, grp_tip } = this.ui;
    txt_wordtip.text = text;
    grp_tip.visible = true;
    clock.cancel(this.tipTimer);
    this.tipTimer = clock.after(TIP, () => (grp_tip.visible = false));
  }

  dispose(): void {
    clock.cancel(this.timeOut);
    clock.cancel(this.tipTimer);
    this.pictures.dispose();
  }
}
