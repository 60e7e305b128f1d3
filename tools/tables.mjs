// What the scripts in the make/ folders of the features share: they write whole tables from short lists.
import { readFileSync, writeFileSync } from 'node:fs';

const quoted = cell => /[",\n]/.test(cell) ? `"${String(cell).replaceAll('"', '""')}"` : cell;

/**
 * Writes tables of the feature: `const write = into(import.meta.url)`, then `write('itemdef', rows)`. The first row names the columns.
 * With COMPARE=1 it only names those that would change.
 */
export const into = (script, folder = '../tables') => (table, rows) => {
  const heads = Object.keys(rows[0]);
  const lines = [heads, ...rows.map(row => heads.map(head => quoted(row[head] ?? '')))];
  const file = new URL(`${folder}/${table}.csv`, script), text = lines.join('\n') + '\n';
  if (!process.env.COMPARE) return writeFileSync(file, text);
  if (readFileSync(file, 'utf8') === text) return;
  console.error(`${file.pathname}: changed by hand, but written by ${script.replace(/.*\//, '')}`);
  process.exitCode = 1;
};

/** The rows of a CSV file, by the names in its head. */
export function read(file) {
  const cells = line => [...line.matchAll(/(?:^|,)("(?:[^"]|"")*"|[^,]*)/g)]
    .map(match => match[1].replace(/^"(.*)"$/, '$1').replaceAll('""', '"'));
  const [heads, ...lines] = readFileSync(file, 'utf8').trim().split('\n').map(cells);
  return lines.map(line => Object.fromEntries(heads.map((head, i) => [head, line[i]])));
}

export const range = (first, last) => Array.from({ length: last - first + 1 }, (_, i) => first + i);

/** The form of most cells with several values: `1;20|32;1`. */
export const pairs = list => list.map(pair => pair.join(';')).join('|');

const attributes = read(new URL('../content/world/tables/character_attribute.csv', import.meta.url));
const RATES = Object.fromEntries(attributes.map(row => [row.key, +row.rate]));

/** The combat power of attributes, each with its value, as the server reckons it. */
export const power = list => Math.trunc(list.reduce((sum, [type, value]) => sum + value * RATES[type], 0));
