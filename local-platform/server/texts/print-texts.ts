import { ENGLISH } from '../../areas/platform-settings/languages.ts';
import { loadFeatures } from '../registry.ts';
import { textsIn } from './all-texts.ts';

// For the check that no key of the client lacks a text.
await loadFeatures();
process.stdout.write(JSON.stringify(textsIn(ENGLISH)), () => process.exit(0));
