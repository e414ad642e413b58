/** Runs the browser tests against the built client: all, or those whose name or file contains the given text. */
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { needBrowser, needPackages, root } from './tools.mjs';
import { importTypeScript } from './typescript.mjs';

await needPackages();
process.env.CHROMIUM = await needBrowser();
const { module, close } = await importTypeScript('test/runner.ts');
const { passed, failed } = await module.runBrowserTests(process.argv[2]);
mkdirSync(join(root, '.cache/tests'), { recursive: true });
writeFileSync(join(root, '.cache/tests/browser.json'), JSON.stringify({ numPassedTests: passed, numFailedTests: failed }));
await close();
process.exit(failed ? 1 : 0);
