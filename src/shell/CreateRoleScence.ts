import { js_gameVars } from '../core/settings';
import { CreateRoleUICtrl4 } from './CreateRoleUICtrl4';
import { preloadTables } from './MainLoadingScene';
import { shell } from './namespace';
import { SceneBase } from './SceneManager';
import type { RoleSlots } from './settings';
import { ZaraMessageHandler } from './ZaraMessageHandler';

/** Shows the account's roles on the zone; some builds go on without asking. */
export class CreateRoleScence extends SceneBase {
  private get roles(): CreateRoleUICtrl4 | null {
    return this.view as CreateRoleUICtrl4 | null;
  }

  override show(): void {
    shell.isCreateRoleScene = true;
    void preloadTables();
    if (!this.entersByItself(js_gameVars.createRoleMsg)) this.put(new CreateRoleUICtrl4());
  }

  /** Review builds for foreign stores, and new accounts of one host, never see the screen. */
  private entersByItself(roles: RoleSlots | undefined): boolean {
    if (!roles) return false;
    const review = !!js_gameVars.foreignSH && shell.isIOSbuild;
    if (review) console.log('创建角色界面', roles.uid1);
    if (!review && !(js_gameVars.isMY && roles.uid1.isZero())) return false;
    if (roles.uid1.isZero()) ZaraMessageHandler.sendReqTemporaryCreateRoleMessage(roles.randomRoleName, 1, 1, '');
    else ZaraMessageHandler.sendReqTryEnterGameMessage(roles.uid1);
    return true;
  }

  /** The view keeps its own size and scales itself. */
  override onResize(width: number, height: number): void {
    this.roles?.onResize(width, height);
  }

  override hide(): void {
    super.hide();
    shell.isCreateRoleScene = false;
  }

  updateInfo(roles: RoleSlots): void {
    if (this.roles) this.roles.setinfo();
    else if (!this.entersByItself(roles)) this.put(new CreateRoleUICtrl4());
  }
  updateName(): void {
    this.roles?.updateName();
  }
  /** A role that was to be created by itself and was refused is the player's business. */
  private openScreen(): CreateRoleUICtrl4 {
    return this.roles ?? this.put(new CreateRoleUICtrl4());
  }
  errtips(text: string): void {
    this.openScreen().errtips(text);
  }
  invitetips(text: string): void {
    this.openScreen().invitetips(text);
  }
}
