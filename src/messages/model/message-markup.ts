/** Asterisks make text bold. The markup around it stays as it is. */
export const boldText = (markup: string): string => markup.replace(/\*([^*].*)\*/g, '<b>$1</b>');
