import { readFileSync } from 'node:fs';
import type { FirstCode } from './app/startup/first-pages';
import type { OwnLanguage } from './core/translations/own-texts/load-own-texts';

export type FirstFiles = Partial<Record<FirstCode | OwnLanguage, string[]>>;

const sources: Record<FirstCode | OwnLanguage, string> = {
  portal: 'src/app/portal/portal.routes.ts',
  feed: 'src/feed/feed.routes.ts',
  visitorFrame: 'src/app/layout/visitor-frame.component.ts',
  home: 'src/public-pages/home.routes.ts',
  english: 'src/core/translations/own-texts/english.ts',
  hebrew: 'src/core/translations/own-texts/hebrew.ts',
  french: 'src/core/translations/own-texts/french.ts',
};

interface BuildStatistics {
  outputs: Record<string, { inputs: object; imports: { path: string; kind: string }[] }>;
}

/**
 * The files behind each part of the client. A browser would find them one after the other, each by the one that needs it.
 */
export function firstFiles(statistics: string): FirstFiles {
  try {
    const { outputs } = JSON.parse(readFileSync(statistics, 'utf8')) as BuildStatistics;
    const fileOf = (source: string) => Object.keys(outputs).find((file) => source in outputs[file]!.inputs);
    const collect = (file: string | undefined, files = new Set<string>()): Set<string> => {
      const output = file && !files.has(file) ? outputs[file] : undefined;
      if (file && output) {
        files.add(file);
        output.imports.filter(({ kind }) => kind === 'import-statement').forEach(({ path }) => collect(path, files));
      }
      return files;
    };
    const initial = collect(fileOf('src/main.ts'));
    return Object.fromEntries(
      Object.entries(sources).map(([part, source]) => [
        part,
        [...collect(fileOf(source))].filter((file) => !initial.has(file)),
      ]),
    );
  } catch (error) {
    console.warn('The files of the first page will load one after the other:', error);
    return {};
  }
}
