import { Service } from '@angular/core';

/** Knows whether anything on the page would be lost with it. */
@Service()
export class UnsavedChangesService {
  private readonly forms = new Set<() => boolean>();

  /** Answers what ends the watch. */
  watch(hasChanges: () => boolean): () => void {
    this.forms.add(hasChanges);
    return () => this.forms.delete(hasChanges);
  }

  exist(): boolean {
    return [...this.forms].some((hasChanges) => hasChanges());
  }
}
