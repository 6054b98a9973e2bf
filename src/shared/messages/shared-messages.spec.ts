/*
 * Checks how SharedMessages merges local edits with texts stored by others, and what counts as
 * changed after a save. Each test starts from the same two filled languages and writes straight
 * into the control's record.
 */
import type { LocalMessage } from './local-message';
import { SharedMessages } from './shared-messages';

const message = (title: string, content: string, metadata?: string): LocalMessage => ({
  title,
  bodyTitle: '',
  content,
  metadata,
});

describe('messages that others write too', () => {
  const open = () => {
    const messages = new SharedMessages();
    // The control gets a record of its own, so the writes below leave the known texts as they
    // were.
    messages.fill({ 1: message('Hello', 'Text', 'design'), 7: message('Hallo', 'Wort') });
    /** As the editor does it: in the record that it was given. */
    const write = (languageId: number, change: Partial<LocalMessage>) => {
      messages.control.value[languageId] = { ...messages.textIn(languageId), ...change };
    };
    return { messages, write };
  };

  it('get each subject and each body from whoever has changed it', () => {
    const { messages, write } = open();
    write(1, { title: 'Ours' });
    write(7, { content: 'Unseres' });
    expect(
      messages.over({
        1: message('Hello', 'Theirs', 'new design'),
        7: message('Ihres', 'Wort'),
        9: message('Γεια', ''),
      }),
    ).toEqual({ 1: message('Ours', 'Theirs', 'new design'), 7: message('Ihres', 'Unseres'), 9: message('Γεια', '') });
  });

  it('show what was saved, and keep what is written meanwhile', () => {
    const { messages, write } = open();
    write(1, { title: 'Ours' });
    // Later writes put a new object in the record, so this one keeps 'Ours'.
    const sent = { 1: messages.textIn(1) };
    write(1, { title: 'Ours, too' });
    write(7, { title: 'Noch nicht gesendet' });
    messages.settle(sent);
    messages.fill({ 1: message('Ours', 'Theirs'), 7: message('Hallo', 'Wort') });
    expect(messages.control.value).toEqual({
      1: message('Ours, too', 'Theirs'),
      7: message('Noch nicht gesendet', 'Wort'),
    });

    // Back to what was settled and filled: language 1 no longer counts as changed, while 7 was
    // never sent.
    write(1, { title: 'Ours' });
    expect([messages.isChanged(1), messages.isChanged(7)]).toEqual([false, true]);
  });
});
