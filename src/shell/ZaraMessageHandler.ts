import { callPage } from '../core/host';
import { js_gameVars, Vars } from '../core/settings';
import { clock } from '../engine/clock';
import type { IReceiveHandler } from '../net/Connection2';
import { readPayload } from '../net/defineModel';
import type { Input } from '../net/Input';
import type { Long } from '../net/Long';
import { loginFields, UserModel } from '../net/modules/UserModel';
import { Output } from '../net/Output';
import type { In } from '../net/records';
import { type Layout, readerOf, writerOf } from '../net/schema';
import { CreateRoleScence } from './CreateRoleScence';
import { EnterGameInstance } from './EnterGameInstance';
import { faultView } from './FaultView';
import { MainLoadingScene } from './MainLoadingScene';
import { miniGameHideLoading } from './miniGame';
import { shell } from './namespace';
import { QFPlatformManager } from './QFPlatformManager';
import { NOT_CREATED } from './role/RoleScreen';
import { SceneManager } from './SceneManager';
import { SelectServerScene } from './SelectServerScene';
import { SplashScene } from './SplashView';
import { readStates } from './TalkToPhp';

/** A zone that takes the connection but doesn't answer counts as lost. */
const PATIENCE = 10_000;
const WRONG_CODE = 2;
const RANDOM_NAME = 1005;

type Requests = (typeof UserModel)['out'];
type Fields = readonly Layout[];

function send<N extends keyof Requests & number>(number: N, ...values: unknown[]): void {
  const output = new Output();
  (UserModel.out[number] as Fields).forEach((layout, i) => {
    writerOf(layout)(output, values[i]);
  });
  EnterGameInstance.Instance.connection.send(UserModel.number * 1000 + number, output);
}

function backToZones(): void {
  const scenes = SceneManager.Instance;
  EnterGameInstance.Instance.leave();
  if (!(scenes._curSence instanceof SelectServerScene)) scenes.changeScene(SelectServerScene);
  (scenes._curSence as SelectServerScene).openSelectView();
}

/** What the zone says before the game is there: which roles the account has, and whether one may enter. */
export class ZaraMessageHandler implements IReceiveHandler {
  static readonly Instance = new ZaraMessageHandler();

  private timer = 0;
  /** Name and looks of the role that is being created, for the reports. */
  private created = '';

  static sendReqRandomNameMessage(sex: number): void {
    send(4, sex);
  }
  static sendReqCreateRoleMessage(name: string, sex: number, career: number): void {
    ZaraMessageHandler.Instance.ask(name, () => send(3, name, sex, career));
  }
  static sendReqTemporaryCreateRoleMessage(name: string, sex: number, career: number, code: string): void {
    ZaraMessageHandler.Instance.ask(name, () => send(30, name, sex, career, code));
  }
  static sendReqTryEnterGameMessage(role: Long): void {
    ZaraMessageHandler.Instance.ask('', () => send(28, role));
  }

  connected(): void {
    send(1, ...loginFields(Vars.username));
    this.awaitAnswer();
  }

  /** Asks for a role, a new one by its name. While the zone owes an answer nothing more is asked, or there might be two. */
  private ask(created: string, request: () => void): void {
    if (this.timer) return;
    this.created = created;
    request();
    this.awaitAnswer();
  }

  private awaitAnswer(): void {
    this.answered();
    this.timer = clock.patience(PATIENCE, () => {
      this.timer = 0;
      const { connection } = EnterGameInstance.Instance;
      if (!connection.isOpen) return; // the player went back, or was told already
      connection.close();
      this.connectError();
    });
  }

  private answered(): void {
    clock.cancel(this.timer);
    this.timer = 0;
  }

  received(id: number, input: Input): void {
    const answer = this.answers[id];
    if (!answer) return;
    if (id !== RANDOM_NAME) this.answered();
    try {
      answer(readPayload(readerOf(UserModel.in[id as 1002]), input) as never);
    } catch (error) {
      console.error(`message ${id} can't be read:`, error);
    }
  }

  private readonly answers: Record<number, (record: never) => void> = {
    1002: (roles: In<1002>) => this.showRoles(roles),
    [RANDOM_NAME]: (name: In<1005>) => {
      js_gameVars.createRoleMsg!.randomRoleName = name;
      this.roleScene?.updateName();
    },
    1006: ({ code, text }: In<1006>) => {
      if (code) EnterGameInstance.Instance.connection.awaited.excuse(1029);
      if (code === WRONG_CODE) this.roleScene?.invitetips(text || '激活码不正确');
      else if (code) this.roleScene?.errtips(text || NOT_CREATED);
    },
    1029: (role: In<1029>) => this.enter(role),
  };

  private get roleScene(): CreateRoleScence | null {
    const { _curSence } = SceneManager.Instance;
    return _curSence instanceof CreateRoleScence ? _curSence : null;
  }

  private showRoles(roles: In<1002>): void {
    miniGameHideLoading();
    js_gameVars.createRoleMsg = roles;
    if (this.roleScene) this.roleScene.updateInfo(roles);
    else SceneManager.Instance.changeScene(js_gameVars.splashs || js_gameVars.isAddSplashs ? SplashScene : CreateRoleScence);
  }

  /** The zone accepted a role: the game is loaded, and opens a connection of its own when it is ready. */
  private enter(role: Long): void {
    const { username, platform, serverid } = js_gameVars;
    const now = Math.round(clock.wall / 1000);
    const roleid = role.toString();
    js_gameVars.roleid = roleid;
    if (this.created) {
      callPage('apiCreateRole', username, roleid, now, platform, Vars.appid, 0, serverid, this.created, 1, 0);
      QFPlatformManager.Instance.zaRaCreateRole(username, role);
    }
    callPage('apiSelectServer', username, roleid, now, platform, Vars.appid, 0, serverid, 0, 0, 0);
    EnterGameInstance.Instance.connection.close();
    SceneManager.Instance.changeScene(MainLoadingScene);
  }

  disConnect(): void {
    this.lost('与区服的连接断开了');
  }
  connectError(): void {
    this.lost(`${js_gameVars.qufunameshow || '区服'}暂时连接不上，请稍后再试`);
  }

  private lost(text: string): void {
    this.answered();
    miniGameHideLoading();
    const { address, mServerInfo } = EnterGameInstance.Instance;
    console.warn(`${text}: ${address}`);
    // Hosts that name the zone themselves have no choice to go back to.
    const other = shell.lastLoginList && { text: '选择区服', go: backToZones };
    if (other) void readStates(); // the zone may have moved
    faultView(text, () => EnterGameInstance.Instance.again(mServerInfo!), '重 连', other);
  }
}
