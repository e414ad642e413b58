import { DataBase } from '../data/DataBase';

declare module '../data/gd' {
  interface Gd {
    email: EmailData;
  }
}

/** Mails and the handbook. */
export class EmailData extends DataBase {
  emails: { id: number; state: number; time: number; title: string; desc: string; items: string }[] = [];
  baodians: { state: number }[] = [];
}
