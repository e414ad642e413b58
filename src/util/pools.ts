import { Image } from '../engine/Image';
import { Label } from '../engine/Label';

const KEEP = 60;

/** Lends things that are costly to make, and takes them back. */
class Pool<T extends { removeSelf(): void; dispose(): void; disposed: boolean }> {
  private readonly free: T[] = [];

  constructor(
    private readonly make: () => T,
    private readonly clean: (item: T) => void,
  ) {}

  borrowItem(): T {
    return this.free.pop() ?? this.make();
  }

  returnItem(item: T): void {
    if (item.disposed || this.free.includes(item)) return;
    item.removeSelf();
    if (this.free.length >= KEEP) {
      item.dispose();
      return;
    }
    this.clean(item);
    this.free.push(item);
  }
}

const reset = { visible: true, alpha: 1, scale: 1, rotation: 0, x: 0, y: 0, filter: null };
const look = { size: 14, color: 0xffffff, bold: false, stroke: 0, align: 'left' } as const;
const labels = () =>
  new Pool(
    () => new Label(look),
    label => Object.assign(label.style(look), reset, { text: '', width: Number.NaN, height: Number.NaN }),
  );

/** The texts over figures: names and titles. */
export const TextFieldPool = { Instance: labels() };
export const TextImgFieldPool = { Instance: labels() };

const pictures = new Pool(
  () => new Image(),
  image => Object.assign(image, reset, { source: null, tint: 0xffffff, width: Number.NaN, height: Number.NaN }),
);

/** The small pictures over figures: the bars of life and shield. */
export const BitmapPool = {
  createBp: (source: Image['source']): Image => Object.assign(pictures.borrowItem(), { source }),
  pushBp: (image: Image): void => pictures.returnItem(image),
};
