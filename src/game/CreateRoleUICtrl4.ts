import { bridge } from '../core/bridge';
import { offered } from '../core/host';
import { game, gd, ncm } from '../core/live';
import { js_gameVars, Vars } from '../core/settings';
import { clock } from '../engine/clock';
import { skin, withSkin } from '../engine/skin';
import type { Long } from '../net/Long';
import { UserModel } from '../net/modules/UserModel';
import type { In } from '../net/records';
import { Background } from '../shell/Background';
import { NOT_CREATED, RoleScreen, type RoleVariant } from '../shell/role/RoleScreen';
import { roleParts } from '../shell/role/roleParts';
import { roleScenery } from '../shell/scenery';
import { PopUpBase } from '../ui/PopUpBase';
import { Logic } from '../util/Logic';
import { PlatformManager } from './PlatformManager';
import { PATIENCE } from './states';

const CHANNELS_WITHOUT_ROLES = [177, 178];

const GameCreateRoleSkin = skin('GameCreateRoleSkin4', {
  w: 1136,
  h: 640,
  parts: { ...roleParts, btn_tj: { in: 'create_grp', at: [756, 574], w: 96, h: 44, text: '创建', look: 'next' } },
});

/** What the zone says of roles. */
const Answer = { roles: 1002, name: 1005, created: 1006, entered: 1029 } as const;

/** The create-role screen within the running game: the account has no role yet, or wants another one. */
export class CreateRoleUICtrl4 extends withSkin(PopUpBase, GameCreateRoleSkin) implements RoleVariant {
  private ground!: Background;
  private role!: RoleScreen;
  /** The name of the role that the zone was asked for last; empty when the player enters with one that he has. */
  private created = '';
  /** Until then the zone may still answer: no further role is asked for, or there might be two. */
  private waitsUntil = 0;

  readonly randomSex = false;
  readonly subGames = false;
  readonly startsByPanel = false;
  readonly countdown = true;

  get lastRole() {
    return gd.player.uid;
  }
  get zoneName(): string {
    return String(js_gameVars.qufunameshow ?? '');
  }

  protected override myCreated(): void {
    super.myCreated();
    this.ground = this.addChildAt(new Background('', roleScenery), 0);
    this.role = new RoleScreen(this, this);
    this.addAutoEventListener(() => this.role.putcreaterole(), this.btn_tj);
    this._filled = true;
    this.hear(UserModel.ins(), {
      [Answer.roles]: () => this.role.setinfo(),
      [Answer.name]: (name: string) => this.role.takeName(name),
      [Answer.created]: ({ code, text }: In<1006>) => {
        this.waitsUntil = 0;
        if (code) this.role.tip(text || NOT_CREATED);
      },
      [Answer.entered]: (role: Long) => this.report(role),
    });
    void this.role.build();
  }

  refusesRoles(): boolean {
    return !!js_gameVars.canCtRole && CHANNELS_WITHOUT_ROLES.includes(Number(js_gameVars.channel));
  }
  mayStart = (): boolean => true;
  createRole(name: string, sex: number, career: number): void {
    if (clock.now < this.waitsUntil) return;
    this.waitsUntil = clock.now + PATIENCE;
    this.created = name;
    UserModel.ins().send3(name, sex, career);
  }
  createByItself = this.createRole;
  askName = (sex: number): void => UserModel.ins().send4(sex);
  enter = (role: Long): void => {
    this.created = '';
    UserModel.ins().send28(role);
  };
  help = (): void => ncm.err('请联系客服');

  /** The host hears of a new role. */
  private report(role: Long): void {
    if (this.created) PlatformManager.Instance.pushCreateRole2(Vars.username, role.toString(), Math.round(clock.wall / 1000), this.created);
  }

  /** A page with a way of its own to start anew needs no help of the app. */
  leave(): void {
    if (js_gameVars.isAdroid && !offered('apiReloadGame2')) bridge.call('1008');
    game.reloadGame();
  }

  /** Fills the height of the stage. */
  override onResize(width: number, height: number): void {
    const scale = height / 640;
    this.scale = scale;
    this.setPosition(Math.trunc(width - 1136 * scale) >> 1, 0);
    this.ground?.fit(Math.ceil(width / scale), 640);
    this.ground?.setPosition(-this.x / scale, 0);
    this.role?.fit(width / scale);
  }

  override dispose(): void {
    if (this.disposed) return;
    this.role?.dispose();
    super.dispose();
    Logic.hideAllPopup();
  }
}
