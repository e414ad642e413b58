/** What is told: stores have names for it, protocol modules the numbers of their messages. */
export type NewsId = string | number;

/** Whoever watches a store or a protocol module: gets each notification with its payload and who raised it. */
export interface IObserver {
  update(id: NewsId, data?: unknown, sender?: Subject): void;
}

/** Keeps observers and tells them. Base of the data stores and of the protocol modules. */
export class Subject {
  private observers: readonly IObserver[] = [];

  /** Registers an observer; a second time changes nothing. */
  addObserver(observer: IObserver): void {
    if (!this.observers.includes(observer)) this.observers = [...this.observers, observer];
  }

  removeObserver(observer: IObserver): void {
    if (this.observers.includes(observer)) this.observers = this.observers.filter(one => one !== observer);
  }

  /**
   * Tells every observer. The list is never changed in place, so windows may open and close meanwhile:
   * who has left is skipped, who has come hears the next one. One that throws does not stop the others.
   */
  sendNotif(id: NewsId, data?: unknown): void {
    const told = this.observers;
    for (const observer of told) {
      if (this.observers !== told && !this.observers.includes(observer)) continue;
      try {
        observer.update(id, data, this);
      } catch (error) {
        console.error(`${observer.constructor?.name} failed on notification ${id}:`, error);
      }
    }
  }

  /** How many watch: what a closed window must not leave behind. */
  get observerCount(): number {
    return this.observers.length;
  }
}
