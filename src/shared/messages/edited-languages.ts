import { signal } from '@angular/core';

/** Tells in which languages a text was changed by hand: the editor also reports what it has only tidied up. */
export class EditedLanguages {
  private readonly untouched = new Map<number, string>();
  private readonly edited = signal<ReadonlySet<number>>(new Set());

  get exist(): boolean {
    return this.edited().size > 0;
  }

  has(languageId: number): boolean {
    return this.edited().has(languageId);
  }

  /** Takes every report of the editor; the first one comes when it gets the focus. */
  note(languageId: number, content: string): void {
    const untouched = this.untouched.get(languageId) ?? content;
    this.untouched.set(languageId, untouched);
    this.edited.update((edited) => {
      const others = [...edited].filter((id) => id !== languageId);
      return new Set(content === untouched ? others : [...others, languageId]);
    });
  }

  /** The text is stored; what was written since then still counts. */
  settle(languageId: number, stored: string, content = stored): void {
    this.untouched.set(languageId, stored);
    this.note(languageId, content);
  }
}
