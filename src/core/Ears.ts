import type { IObserver, Subject } from './Subject';

/** A store, by what it tells, and what comes with it. */
export type Teller<News, Told> = Subject & { readonly news: News; readonly told: Told };

/** What somebody does when a store tells something, by its name, or whatever the store tells. */
export type Answers<News, Told> =
  { readonly [Name in keyof News]?: (data: Name extends keyof Told ? Told[Name] : unknown) => void } | (() => void);

/** What an observer hears while it listens: its answers to stores, in the order in which they were said. */
export class Ears {
  private listens = false;
  private readonly all: { store: Subject; answer: (id: number, data: unknown) => void }[] = [];

  constructor(private readonly owner: IObserver) {}

  hear<const News extends Readonly<Record<string, number>>, Told>(store: Teller<News, Told>, answers: Answers<News, Told>): void {
    const { owner } = this;
    if (typeof answers === 'function') this.all.push({ store, answer: () => answers.call(owner) });
    else {
      const byId = new Map(Object.entries(answers).map(([name, answer]) => [store.news[name], answer as (data: unknown) => void]));
      this.all.push({ store, answer: (id, data) => byId.get(id)?.call(owner, data) });
    }
    if (this.listens) store.addObserver(owner);
  }

  /** Answers by number: what a store tells, or, without a sender, what anybody else says in its place. */
  answer(id: number, data?: unknown, sender?: Subject): void {
    for (const { store, answer } of this.all) if (!sender || sender === store) answer(id, data);
  }

  listen(): void {
    this.listens = true;
    for (const { store } of this.all) store.addObserver(this.owner);
  }

  rest(): void {
    this.listens = false;
    for (const { store } of this.all) store.removeObserver(this.owner);
  }
}
