/**
 * What is chosen on a page that eats, melts or sells things, by their unique ids. The rule of the page chooses;
 * what the player decides by hand stays, whatever comes into his bag.
 */
export class Choice {
  private byRule = new Set<string>();
  private readonly byHand = new Map<string, boolean>();

  has(lid: unknown): boolean {
    return this.byHand.get(String(lid)) ?? this.byRule.has(String(lid));
  }
  /** The player's word on a single thing. */
  decide(lid: unknown, on: boolean): void {
    this.byHand.set(String(lid), on);
  }
  /** Puts a thing of a list in or out. */
  toggle(thing: { lid?: unknown; selected?: boolean }): void {
    thing.selected = !thing.selected;
    this.decide(thing.lid, thing.selected);
  }

  /** What the rule chooses now. A switch that the player has turned is his last word on all that it changes. */
  follow(things: readonly { lid: unknown }[], switched = false): void {
    const before = this.byRule;
    this.byRule = new Set(things.map(({ lid }) => String(lid)));
    if (!switched) return;
    for (const lid of this.byHand.keys()) if (before.has(lid) !== this.byRule.has(lid)) this.byHand.delete(lid);
  }
  clear(): void {
    this.byRule.clear();
    this.byHand.clear();
  }
}
