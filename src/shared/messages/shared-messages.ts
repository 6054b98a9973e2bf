import { FormControl } from '@angular/forms';
import { changesOver, saysTheSame } from '../../core/saving/changes-over';
import { emptyMessage, type LocalMessage, type LocalMessages } from './local-message';

/**
 * What a message editor holds while others write the same messages: each subject and each body counts by itself, in each
 * language.
 */
export class SharedMessages {
  readonly control = new FormControl<LocalMessages>({}, { nonNullable: true });
  /** What the editor was filled with, or sent last. */
  private known: LocalMessages = {};

  /** What the editor says in a language. */
  textIn(languageId: number): LocalMessage {
    return this.control.value[languageId] ?? emptyMessage();
  }

  isChanged(languageId: number): boolean {
    return !saysTheSame(this.control.value[languageId], this.known[languageId]);
  }

  hasChanges(): boolean {
    return Object.keys(this.control.value).some((id) => this.isChanged(Number(id)));
  }

  /** Shows what is stored by now. What was changed here stays. */
  fill(stored: LocalMessages): void {
    this.control.setValue(this.over(stored));
    this.known = stored;
  }

  /** As they are stored by now, with what was changed here. */
  over(stored: LocalMessages, written = this.control.value): LocalMessages {
    const messages = Object.entries(written).map(([id, message]) => {
      const [now, before] = [stored, this.known].map((others) => partsOf(others[Number(id)] ?? emptyMessage()));
      const { body, ...titles } = changesOver(now!, before!, partsOf(message));
      return [id, { ...titles, ...body }];
    });
    return { ...stored, ...(Object.fromEntries(messages) as LocalMessages) };
  }

  /** These are stored now: what was written since then counts as changed. */
  settle(sent: LocalMessages): void {
    this.known = { ...this.known, ...sent };
  }

  /** Empties the editor. Nothing counts as changed until somebody writes. */
  clear(): void {
    this.known = {};
    this.control.setValue({});
  }
}

/** The text and the design that it was made from are one. */
const partsOf = ({ content, metadata, ...titles }: LocalMessage) => ({ ...titles, body: { content, metadata } });
