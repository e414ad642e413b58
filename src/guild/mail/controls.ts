import { defineControl, hint } from '../../control/defineControl';
import { gd } from '../../core/live';

export const EmailControl = defineControl('EmailControl', {
  348001: [r => gd.email.setEmails(r), hint('checkEmailRead')],
  348002: [r => gd.email.changeState(r), hint('checkEmailRead')],
  348004: [r => gd.email.removeEmails(r), hint('checkEmailRead')],
  348005: [r => gd.email.setBaodians(r), hint('checkEmailRead')],
});
