/** Imports point one way: core, shared, features, app. No file imports in a circle, not even a type. */
const features = '^src/(?!core/|shared/|app/|testing/|styles/)[^/]+/';

module.exports = {
  forbidden: [
    {
      name: 'no-circles',
      comment: 'Code that is fetched when it is needed may lead back to what asked for it.',
      severity: 'error',
      from: {},
      to: { circular: true, viaOnly: { dependencyTypesNot: ['dynamic-import'] } },
    },
    { name: 'core-stands-alone', severity: 'error', from: { path: '^src/core/' }, to: { path: '^src/(?!core/)' } },
    {
      name: 'kit-knows-no-feature',
      severity: 'error',
      from: { path: '^src/shared/' },
      to: { path: '^src/(?!core/|shared/)' },
    },
    { name: 'features-know-no-app', severity: 'error', from: { path: features }, to: { path: '^src/app/' } },
    {
      name: 'routes-belong-to-their-feature',
      comment: 'Only the application and the feature itself import a file of routes.',
      severity: 'error',
      from: { path: '^src/([^/]+)/', pathNot: '^src/app/' },
      to: { path: '\\.routes\\.ts$', pathNot: '^src/$1/' },
    },
    {
      name: 'client-knows-no-local-platform',
      severity: 'error',
      from: { path: '^src/' },
      to: { path: '^(local-platform|e2e|scripts)/' },
    },
  ],
  options: {
    exclude: { path: '\\.spec\\.ts$|^src/testing/' },
    doNotFollow: { path: 'node_modules' },
    tsPreCompilationDeps: true,
    tsConfig: { fileName: 'tsconfig.json' },
  },
};
