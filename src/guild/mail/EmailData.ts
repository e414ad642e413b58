import { DataBase } from '../../data/DataBase';
import type { In } from '../../net/records';

declare module '../../data/gd' {
  interface Gd {
    email: EmailData;
  }
}

export type Mail = NonNullable<In<348001>[number]>;
export type HandbookEntry = NonNullable<In<348005>[number]>;

/** How far a letter has come. An entry of the handbook counts in the same way: 1 can be claimed. */
export const MailState = { unread: 0, read: 1, claimed: 2 } as const;

/** Mails and the handbook. */
export class EmailData extends DataBase {
  override readonly news = ['mails', 'read', 'reports'] as const;

  emails: Mail[] = [];
  baodians: HandbookEntry[] = []; // pages of the handbook

  setEmails(list: In<348001>): void {
    this.emails = list.filter(mail => mail !== null);
    this.tell('mails');
  }
  changeState({ id, state }: In<348002>): void {
    const mail = this.emails.find(one => one.id === id);
    if (!mail) return;
    mail.state = state;
    this.tell('read', mail);
  }
  removeEmails(ids: In<348004>): void {
    this.emails = this.emails.filter(({ id }) => !ids.includes(id));
    this.tell('mails');
  }
  setBaodians(list: In<348005>): void {
    this.baodians = list.filter(entry => entry !== null);
    this.tell('reports');
  }
}
