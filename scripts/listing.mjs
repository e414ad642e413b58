/**
 * Lists the files of a content tree for its publication: run it in the resource folder with `node …/scripts/listing.mjs`.
 * It writes get_name.json: an object a folder, and 1 for each file.
 */
import { readdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

const FOLDERS = ['audio', 'icon', 'model', 'map', 'minimap'];
const SKIPPED_FILES = new Set(['.DS_Store']);
const SKIPPED_FOLDERS = new Set();
const OUTPUT = 'get_name.json';

/** What a folder holds. Links are files: they are never followed. */
function read(path, shown) {
  console.log('读取目录：', shown);
  const entries = [];
  for (const entry of readdirSync(path, { withFileTypes: true })) {
    const name = `${shown}/${entry.name}`;
    if (!entry.isDirectory()) {
      if (SKIPPED_FILES.has(entry.name)) console.log('忽略文件：---------------------------》', name);
      else entries.push([entry.name, 1]);
    } else if (SKIPPED_FOLDERS.has(entry.name)) console.log('忽略目录：===========================》', name);
    else entries.push([entry.name, read(join(path, entry.name), name)]);
  }
  return Object.fromEntries(entries);
}

/** Writes the listing of a resource folder; a folder that is missing stops it before anything is written. */
export function writeListing(root) {
  const listing = Object.fromEntries(FOLDERS.map(folder => [folder, read(join(root, folder), `./${folder}`)]));
  writeFileSync(join(root, OUTPUT), JSON.stringify(listing));
}

if (process.argv[1] === fileURLToPath(import.meta.url)) writeListing('.');
