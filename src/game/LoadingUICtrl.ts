import { LoadingView } from '../shell/LoadingView';
import { SHELL_LEG } from '../shell/MainLoadingScene';
import { UIBase } from '../ui/UIBase';

/** The loading window of the game: it goes on with the view that the login shell has shown so far. */
export class LoadingUICtrl extends UIBase {
  private readonly loading = LoadingView.shared ?? this.addChild(new LoadingView());

  protected override createChildren(): void {
    this.wearSkin(() => {});
    this.loading.leg = [SHELL_LEG, 1];
  }

  override onResize(width: number, height: number): void {
    if (this.loading.parent === this) this.loading.setSize(width, height);
  }

  setText(text: string): void {
    this.loading.txt_script.text = text;
  }
  setProgress(done: number, total: number): void {
    this.loading.showPregress(done, total);
  }
  showLoadTip(text: string): void {
    this.loading.txt_script.text = text;
  }
}
