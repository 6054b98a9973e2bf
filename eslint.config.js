import angular from 'angular-eslint';
import { defineConfig } from 'eslint/config';
import typescript from 'typescript-eslint';

/** Newer than the oldest browsers we serve. The compiler finds those of the language itself, by the `lib` it is given. */
const newFunctions = [
  { object: 'URL', property: 'canParse', message: 'Use parseUrl.' },
  { object: 'URL', property: 'parse', message: 'Use parseUrl.' },
  { property: 'checkVisibility', message: 'Ask for its getClientRects().' },
];

/** Each of them brings the bare field along, without the look that all fields share. */
const bareFields = [
  ['@angular/material/form-field', 'MatFormField', 'MatFormFieldModule'],
  ['@angular/material/input', 'MatInputModule'],
  ['@angular/material/select', 'MatSelectModule'],
].map(([name, ...importNames]) => ({
  name,
  importNames,
  message: 'Import FORM_FIELD from shared/form-field, and MatInput or MatSelect by itself.',
}));

export default defineConfig(
  { ignores: ['dist/', 'generated/', 'out-tsc/', '.angular/', 'public/', 'node_modules/'] },
  {
    files: ['**/*.ts'],
    extends: [
      ...typescript.configs.recommendedTypeChecked,
      ...typescript.configs.stylistic,
      ...angular.configs.tsRecommended,
    ],
    languageOptions: {
      parserOptions: { project: ['tsconfig.spec.json', 'tsconfig.node.json'], tsconfigRootDir: import.meta.dirname },
    },
    processor: angular.processInlineTemplates,
    rules: {
      '@angular-eslint/no-forward-ref': 'error',
      '@angular-eslint/no-output-native': 'off',
      '@angular-eslint/no-output-on-prefix': 'off',
      '@angular-eslint/no-uncalled-signals': 'error',
      '@angular-eslint/prefer-host-metadata-property': 'error',
      '@angular-eslint/prefer-output-emitter-ref': 'error',
      '@angular-eslint/prefer-signals': 'error',
      '@typescript-eslint/consistent-type-imports': ['error', { fixStyle: 'inline-type-imports' }],
      '@typescript-eslint/no-unnecessary-type-arguments': 'error',
      '@typescript-eslint/unbound-method': 'off',
      'max-lines': ['error', { max: 400, skipBlankLines: true, skipComments: true }],
      'no-restricted-imports': ['error', { paths: bareFields }],
      eqeqeq: ['error', 'always', { null: 'ignore' }],
    },
  },
  {
    files: ['src/**/*.ts'],
    rules: { 'no-restricted-properties': ['error', ...newFunctions] },
  },
  {
    files: ['local-platform/**/*.ts'],
    rules: {
      'max-lines': 'off',
      '@typescript-eslint/no-empty-function': 'off',
      '@typescript-eslint/no-explicit-any': 'off',
      '@typescript-eslint/no-unsafe-assignment': 'off',
      '@typescript-eslint/no-unsafe-member-access': 'off',
      '@typescript-eslint/no-unsafe-argument': 'off',
      '@typescript-eslint/no-unsafe-return': 'off',
      '@typescript-eslint/no-unsafe-call': 'off',
    },
  },
  {
    files: ['src/shared/form-field/*.ts'],
    rules: { 'no-restricted-imports': 'off' },
  },
  {
    files: ['**/*.spec.ts', 'e2e/**/*.ts', 'src/core/translations/own-texts/*.ts'],
    rules: { 'max-lines': 'off' },
  },
  {
    files: ['**/*.html'],
    extends: [...angular.configs.templateRecommended, ...angular.configs.templateAccessibility],
    rules: {
      '@angular-eslint/template/attributes-order': 'error',
      '@angular-eslint/template/button-has-type': 'error',
      '@angular-eslint/template/no-any': 'error',
    },
  },
);
