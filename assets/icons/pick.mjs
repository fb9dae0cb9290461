// Adds flat icons to flat.json from the npm package @iconify-json/ph (MIT):  node pick.mjs engine gas-can x=x-bold
// A name alone takes the filled form of the icon. "--drop NAME" removes an icon. Without names, all icons are fetched anew.
import { execSync } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const file = join(dirname(fileURLToPath(import.meta.url)), 'flat.json');
let known = {};
try { known = JSON.parse(readFileSync(file, 'utf8')); } catch { /* the first run */ }

const wanted = Object.fromEntries(Object.entries(known).map(([name, icon]) => [name, icon.from]));
const words = process.argv.slice(2);
while (words.length) {
    const word = words.shift();
    if (word === '--drop') { delete wanted[words.shift()]; continue; }
    const [name, from] = word.split('=');
    wanted[name] = from ?? `${name}-fill`;
}

const work = mkdtempSync(join(tmpdir(), 'icons-'));
const pack = execSync('npm pack --silent @iconify-json/ph', { cwd: work }).toString().trim();
execSync(`tar xzf ${pack}`, { cwd: work });
const all = JSON.parse(readFileSync(join(work, 'package/icons.json'), 'utf8')).icons;
rmSync(work, { recursive: true });

const lines = Object.keys(wanted).sort().map(name => {
    const body = all[wanted[name]]?.body;
    if (!body) throw new Error(`There is no icon "${wanted[name]}".`);
    // Paths are joined below. One that begins with a relative "m" would then start at the end of the path before it, so make it absolute.
    const path = [...body.matchAll(/ d="([^"]+)"/g)]
        .map(m => m[1].replace(/^m\s*(-?\d*\.?\d+)[\s,]*(-?\d*\.?\d+)(\s*[-.\d])?/, (_, x, y, next) => `M${x} ${y}${next ? 'l' + next.trim() : ''}`)).join('');
    return `  ${JSON.stringify(name)}: {"from": ${JSON.stringify(wanted[name])}, "path": ${JSON.stringify(path)}}`;
});
writeFileSync(file, `{\n${lines.join(',\n')}\n}\n`);
console.log(`${lines.length} icons`);
