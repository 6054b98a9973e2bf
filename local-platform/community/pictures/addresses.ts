import { settings } from '../../server/settings.ts';

/**
 * Address of a drawn picture: a scene such as `picture('lake')`, in a form such as `picture('lake/wide')`, or in one
 * of endless variations such as `picture('lake', 12)`.
 */
export function picture(name: string, variation?: number): string {
  return `${settings.url}/pictures/${name}${variation === undefined ? '' : `/${variation}`}.svg`;
}
