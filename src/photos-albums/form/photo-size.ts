/** The smallest photo that the library takes, in pixels. */
export const photoSize = { minWidth: 296, minHeight: 330 } as const;
