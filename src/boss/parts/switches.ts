import type { CheckBox } from '../../engine/Button';
import type { UIBase } from '../../ui/UIBase';

/** A box whose state is the zone's to say: it stays as it is until the answer comes. */
export function askedBox(page: UIBase, box: CheckBox, ask: (on: boolean) => unknown): void {
  page.listen(box, 'change', on => {
    box.selected = !on;
    ask(Boolean(on));
  });
}
