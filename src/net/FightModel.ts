import { defineModel, open } from './defineModel';

export const FightModel = defineModel('FightModel', 69, {
  in: {
    69002: open(),
    69003: open(),
    69004: open(),
    69005: open(),
    69006: open(),
    69007: open(),
    69008: open(),
    69009: open(),
    69011: open(),
    69012: open(),
    69013: open(),
    69015: open(),
    69016: open(),
    69017: open(),
    69018: open(),
    69019: open(),
  },
  out: {
    1: open(),
    14: open(),
  },
});
