import { labelsOf } from '../../community/labels.ts';
import type { Call, Routes } from '../../server/feature.ts';

/** The labels on groups, folders and resources. */
export function labelRoutes({ get }: Routes): void {
  const paths = (path: string): string[] => [path, `/groups/:groupId${path}`];
  const typesIn = ({ queryAll }: Call): number[] => queryAll('relatedEntityTypes').map(Number);
  const groupIn = ({ id, params }: Call): number | null => (params['groupId'] ? id('groupId') : null);
  get(paths('/labels'), (call) => labelsOf(typesIn(call), groupIn(call)));
  get(paths('/labels/search'), (call) => labelsOf(typesIn(call), groupIn(call), call.query['searchText']));
}
