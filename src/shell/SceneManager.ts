import type { Component } from '../engine/Component';
import type { Group } from '../engine/Group';
import type { Stage } from '../engine/Stage';

/** One screen of the shell: it makes its view when it is shown and ends it when another scene comes. */
export abstract class SceneBase {
  protected view: Component | null = null;

  get _stage(): Stage {
    return SceneManager.Instance._stage;
  }

  show(): void {}

  /** The view fills the stage. */
  onResize(width: number, height: number): void {
    this.view?.setSize(width, height);
  }

  hide(): void {
    this.view?.dispose();
    this.view = null;
  }

  protected put<T extends Component>(view: T): T {
    this.view = view;
    SceneManager.Instance.rootContainer.addChild(view);
    this.onResize(this._stage.stageWidth, this._stage.stageHeight);
    return view;
  }
}

/** Shows one scene of the shell at a time. */
export class SceneManager {
  static readonly Instance = new SceneManager();

  _stage!: Stage;
  rootContainer!: Group;
  _curSence: SceneBase | null = null;

  changeScene(Scene: new () => SceneBase): void {
    this._curSence?.hide();
    this._curSence = new Scene();
    this._curSence.show();
  }

  /** The game has taken over. */
  clear(): void {
    this._curSence?.hide();
    this._curSence = null;
  }
}
