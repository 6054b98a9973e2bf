/** A value of an address's fragment, by its whole name; empty when it is not there. */
export function readFragment(fragment: string | null | undefined, name: string): string {
  return new RegExp(`(?:^|[#&?])${name}=([^&]*)`).exec(fragment ?? '')?.[1] ?? '';
}
