import type { AbstractControl, FormRecord } from '@angular/forms';

/** The language whose texts need another look: the one on show, if there is something wrong in it. */
export function languageToCorrect({ controls }: FormRecord<AbstractControl>, shownId: number): number {
  const wrongIds = Object.keys(controls).filter((id) => controls[id]!.invalid);
  return wrongIds.includes(String(shownId)) ? shownId : Number(wrongIds[0] ?? shownId);
}
