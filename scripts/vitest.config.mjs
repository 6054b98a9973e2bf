import { defineConfig } from 'vitest/config';

// A test that hangs should end, one on a busy machine should not.
export default defineConfig({ test: { testTimeout: 30_000, hookTimeout: 30_000 } });
