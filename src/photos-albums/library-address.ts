import { computed, type Signal } from '@angular/core';
import { addressOfGroup, injectGroupOfPage } from '../core/groups/group-data';

/** Where the albums and photos of the portal or of the group on show begin. */
export function injectLibraryAddress(): Signal<string> {
  const groupOfPage = injectGroupOfPage();
  return computed(() => {
    const group = groupOfPage();
    return `${group ? addressOfGroup(group) : ''}/photos-albums`;
  });
}
