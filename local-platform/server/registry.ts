import { readdirSync } from 'node:fs';
import type { Feature } from './feature.ts';

/** Every feature of the local platform, once `loadFeatures` has found them. */
export const features: Feature[] = [];

/** A feature is a folder with a `feature.ts`, wherever it lies. */
export async function loadFeatures(): Promise<readonly Feature[]> {
  const files = readdirSync(`${import.meta.dirname}/..`, { withFileTypes: true, recursive: true })
    .filter((entry) => entry.name === 'feature.ts' && entry.parentPath !== import.meta.dirname)
    .map((entry) => `${entry.parentPath}/${entry.name}`)
    .filter((file) => !file.endsWith('/server/feature.ts'))
    .sort();
  const found = await Promise.all(files.map(async (file) => ((await import(file)) as { default: Feature }).default));
  features.push(...found);
  return features;
}
