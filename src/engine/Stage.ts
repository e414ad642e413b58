import { clock } from './clock';
import { DESIGN } from './device';
import { arrangeAll, Group } from './Group';
import { hiddenBeat } from './hiddenBeat';
import { resolveImages } from './Image';
import { Label, paintLabels } from './Label';
import { drawLists } from './List';
import { Pace } from './Pace';
import { paintQueue, SWEEP_EVERY, sweepPictures } from './pictures';
import { keepAllInRoom } from './room';
import { TouchInput } from './TouchInput';
import { fontCount } from './text';
import { renderer } from './view';

export interface StageSize {
  width: number;
  height: number;
}

/** How a screen of the given size shows the design size: the smaller ratio wins, the longer side grows. */
export const fitDesign = (screen: StageSize, design: StageSize): StageSize => {
  const scale = Math.min(screen.width / design.width, screen.height / design.height) || 1;
  return { width: Math.round(screen.width / scale), height: Math.round(screen.height / scale) };
};

/** Lays out every text anew: fonts have arrived. */
function relook(group: Group): void {
  for (const child of group.children)
    if (child instanceof Label) child.relook();
    else if (child instanceof Group) relook(child);
}

/** So many milliseconds a keyboard needs to slide away. */
const KEYBOARD = 400;
/** So many milliseconds after a turn the page knows on which side its notch lies. */
const TURNED = 400;
/** A page that slept hears of it all within so many milliseconds. */
const WAKING = 2000;
/** A hidden page draws so seldom, in milliseconds: often enough that nothing piles up. */
const UNSEEN = 1000;

/** The root of everything seen. It fits the page, runs the frame loop and hands touches and keys to the tree. */
export class Stage extends Group {
  stageWidth: number;
  stageHeight: number;
  /** The part of the stage that no notch or rounded corner covers. */
  safeLeft = 0;
  safeTop = 0;
  safeRight = 0;
  safeBottom = 0;
  safeWidth: number;
  safeHeight: number;
  /** Pictures a second. */
  frameRate = 60;
  /** Turns the stage when the page is held upright. */
  landscape = true;
  /** Replaceable: the stage size for a screen size. */
  adapter = fitDesign;
  /** Stage pixels to page pixels, and whether the stage is turned by 90 degrees. */
  pageScale = 1;
  turned = false;

  readonly touches: TouchInput;
  /** The page is or was hidden since the last frame: what has gathered meanwhile need not be shown bit by bit. */
  behind = false;
  private drawnAt = 0;
  /** So many fonts were there when the texts were painted. */
  private fonts = 0;
  private host: HTMLElement | null = null;
  /** The page as it was when the canvas was fitted: a keyboard may have made it smaller since. */
  private screen: StageSize = { width: 0, height: 0 };
  /** By how many page pixels the stage has moved up. */
  private raised = 0;
  /** The page has changed its size below a finger. */
  private unfitted = false;
  /** The screen's pixels to a page pixel: they change when the window moves to another screen. */
  private pixelRatio = 0;
  /** The text field that has the cursor, how it follows its part, and how it loses the cursor. */
  field: { element: HTMLElement; place(): void; leave(): void } | null = null;
  canvas: HTMLCanvasElement | null = null;

  constructor(readonly design: StageSize = DESIGN) {
    super();
    this.stageWidth = this.safeWidth = design.width;
    this.stageHeight = this.safeHeight = design.height;
    this.stage = this;
    this.touches = new TouchInput(this);
    this.setSize(design.width, design.height);
  }

  /** Shows the stage in an element of the page and starts the frame loop. */
  attach(host: HTMLElement, canvas: HTMLCanvasElement): void {
    this.host = host;
    this.canvas = canvas;
    // The file with the page's style was lost on the way.
    if (!host.clientHeight) Object.assign(host.style, { position: 'fixed', inset: '0' });
    canvas.style.cssText = 'position:absolute;left:0;top:0;touch-action:none;transform-origin:0 0;outline:none';
    host.append(canvas);
    this.touches.listen(canvas);
    this.fitPage();
    new ResizeObserver(() => this.fitPage()).observe(host);
    // From one long side to the other the page keeps its size.
    addEventListener('orientationchange', () => setTimeout(() => this.emit('resize', undefined), TURNED));
    for (const change of ['resize', 'scroll']) globalThis.visualViewport?.addEventListener(change, () => this.showField());
    this.loop();
  }

  /**
   * Fits the canvas into its page element. Stays as it is below a finger, and while fingers type, since their keyboard only covers the page:
   * beside a mouse it is the window that has changed.
   */
  fitPage(): void {
    const { host, canvas } = this;
    if (!host?.clientWidth || !host.clientHeight || !canvas || (this.typing && this.touches.button < 0)) return;
    this.unfitted = this.touches.holds;
    if (this.unfitted) return;
    const wide = host.clientWidth;
    const high = host.clientHeight;
    this.turned = this.landscape && high > wide;
    const screen = this.turned ? { width: high, height: wide } : { width: wide, height: high };
    this.screen = screen;
    const size = this.adapter(screen, this.design);
    this.pageScale = Math.min(screen.width / size.width, screen.height / size.height);
    const left = (screen.width - size.width * this.pageScale) / 2;
    const top = (screen.height - size.height * this.pageScale) / 2;
    const turn = this.turned ? `translate(${wide}px,0) rotate(90deg) ` : '';
    canvas.style.width = `${size.width}px`;
    canvas.style.height = `${size.height}px`;
    canvas.style.transform = `${turn}translate(${left}px,${top}px) scale(${this.pageScale})`;
    this.pixelRatio = devicePixelRatio;
    const sharpness = Math.min(2, this.pageScale * (devicePixelRatio || 1));
    renderer.resize(size.width, size.height, sharpness);
    this.resizeTo(size.width, size.height);
    if (!this.field) return;
    this.settle();
    this.field.place();
    this.showField();
  }

  /** The keyboard may cover the field that has the cursor: the page's element moves up until it can be seen, and back when it is left. */
  showField(): void {
    const { host } = this;
    if (!host || this.touches.holds) return;
    const { offsetTop = 0, height = innerHeight } = globalThis.visualViewport ?? {};
    const below = this.field ? this.field.element.getBoundingClientRect().bottom + this.raised - offsetTop - height : 0;
    if (this.raised === Math.max(0, below)) return;
    this.raised = Math.max(0, below);
    host.style.transform = this.raised ? `translateY(-${this.raised}px)` : '';
  }

  /** A finger has left the page, which stayed as it was below it. */
  letGo(): void {
    this.showField();
    if (this.unfitted) this.fitPage();
  }

  /** Nobody types any more. The phone may have been turned meanwhile; the keyboard takes a moment to go. */
  fieldLeft(): void {
    this.field = null;
    this.showField();
    setTimeout(() => this.fitPage(), KEYBOARD);
  }

  /** The stage has another size: everything that follows it hears `resize`. */
  resizeTo(width: number, height: number): void {
    if (width === this.stageWidth && height === this.stageHeight) return;
    this.stageWidth = this.safeWidth = width;
    this.stageHeight = this.safeHeight = height;
    this.setSize(width, height);
  }

  /** True while a text field of the page has the cursor. */
  get typing(): boolean {
    return this.field !== null;
  }

  /** A point of the page in stage pixels. */
  fromPage(pageX: number, pageY: number): { x: number; y: number } {
    const { screen } = this;
    const box = this.host?.getBoundingClientRect() ?? { left: 0, top: 0 };
    let x = pageX - box.left;
    let y = pageY - box.top;
    if (this.turned) [x, y] = [y, screen.height - x];
    x -= (screen.width - this.stageWidth * this.pageScale) / 2;
    y -= (screen.height - this.stageHeight * this.pageScale) / 2;
    return { x: x / this.pageScale, y: y / this.pageScale };
  }

  /** One frame: time moves on, changed things are placed and painted, the picture is drawn. */
  frame(): void {
    const now = clock.now;
    const since = now - this.drawnAt;
    this.drawnAt = now;
    clock.step();
    // Where pictures come slowly anyway, painting may take its share of the time, or a map would stay empty for long.
    this.settle(Math.min(40, Math.max(6, since * 0.3)));
    renderer.render(this.view);
  }

  /** Places and paints what has changed. Tests call it to see a window as the player does. */
  settle(paintingTime = 6): void {
    if (this.fonts !== fontCount) relook(this);
    this.fonts = fontCount;
    drawLists();
    arrangeAll();
    drawLists(); // through a window of another size or place other rows are seen
    arrangeAll();
    resolveImages();
    arrangeAll();
    keepAllInRoom();
    arrangeAll();
    paintLabels();
    paintQueue(paintingTime);
  }

  /** One loop, for the page that is shown as for the hidden one: it gets no animation frames, so a slower beat keeps the game going. */
  private loop(): void {
    const pace = new Pace();
    /** Until when the page hears of what it has slept through. */
    let wakesUntil = 0;
    /** Counts the changes between shown and hidden: each one begins its own run of frames, and ends the one before. */
    let turn = 0;
    const run = (mine: number) => {
      if (mine !== turn) return;
      if (!document.hidden) requestAnimationFrame(() => run(mine));
      if (!pace.isDue(performance.now(), this.frameRate)) return;
      if (this.pixelRatio !== devicePixelRatio) this.fitPage();
      try {
        if (document.hidden && clock.now - this.drawnAt < UNSEEN) clock.step();
        else this.frame();
      } catch (error) {
        console.error('frame failed:', error);
      }
      this.behind = document.hidden || performance.now() < wakesUntil;
    };
    document.addEventListener('visibilitychange', () => {
      this.behind = true;
      wakesUntil = performance.now() + WAKING;
      this.emit(document.hidden ? 'deactivate' : 'activate', undefined);
      run(++turn);
    });
    run(turn);
    // Begins now: once the page is hidden, its line may be lost, or a newer build may have taken the place of the worker's file.
    hiddenBeat(() => run(turn));
    setInterval(sweepPictures, SWEEP_EVERY);
  }

  override get depth(): number {
    return 0;
  }
}
