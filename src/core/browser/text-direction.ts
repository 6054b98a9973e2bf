const RIGHT_TO_LEFT =
  /^[\u0590-\u05fe\u0600-\u06fe\u0700-\u074e\u0750-\u077e\u0780-\u07be\u07c0-\u07fe\u0800-\u083e\u0840-\u085e\u08a0-\u08fe\u0900-\u097e]/;

export type TextDirection = 'rtl' | 'ltr';

/** The writing direction of a text; its first character alone decides. */
export function textDirection(text: string | null | undefined): TextDirection {
  return RIGHT_TO_LEFT.test(text ?? '') ? 'rtl' : 'ltr';
}
