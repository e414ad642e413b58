/** `npm start`: installs what is missing, then runs the game and its sandbox until Ctrl+C. */
import { needPackages } from './tools.mjs';

await needPackages();
const { importTypeScript } = await import('./typescript.mjs');
const { module } = await importTypeScript('sandbox/main.ts');
await module.main();
