/** Loads every folder that announces something. Eager, because `uim.show` must return a live window at once. */
import.meta.glob(['../**/index.ts', '!../net/**'], { eager: true });
