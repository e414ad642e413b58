import type { IObserver, NewsId, Subject } from './Subject';

/** A store, by the names of what it tells, or a protocol module, by its messages, and what comes with each. */
export type Teller<Name, Told> = Subject & { readonly news: readonly Name[]; readonly told: Told };

/** What somebody does when a store tells something, by its name, or whatever the store tells. */
export type Answers<News extends PropertyKey, Told> =
  { readonly [Name in News]?: (data: Name extends keyof Told ? Told[Name] : unknown) => void } | (() => void);

/** What an observer hears while it listens: its answers to stores, in the order in which they were said. */
export class Ears {
  private listens = false;
  private readonly all: { store: Subject; answer: (id: NewsId, data: unknown) => void }[] = [];

  constructor(private readonly owner: IObserver) {}

  hear<Name extends NewsId, Told>(store: Teller<Name, Told>, answers: Answers<Name, Told>): void {
    const { owner } = this;
    if (typeof answers === 'function') this.all.push({ store, answer: () => answers.call(owner) });
    else {
      const byName = answers as { [Name in NewsId]?: (data: unknown) => void };
      this.all.push({ store, answer: (id, data) => byName[id]?.call(owner, data) });
    }
    if (this.listens) store.addObserver(owner);
  }

  answer(id: NewsId, data: unknown, sender: Subject): void {
    for (const { store, answer } of this.all) if (sender === store) answer(id, data);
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
