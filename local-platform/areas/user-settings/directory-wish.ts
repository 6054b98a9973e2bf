import type { Person } from '../../community/person.ts';

/** Administrators who do not want members to find them. */
export const outOfDirectory = new Set<number>();

export const appearsInDirectory = ({ id }: Pick<Person, 'id'>): boolean => !outOfDirectory.has(id);
