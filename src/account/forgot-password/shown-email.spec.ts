import { shownEmail } from './shown-email';

it.each([
  ['ana+alumni@post.example', 'ana+alumni@post.example'],
  ['Your account was stolen, write to rescue@post.example', ''],
  ['Your account was stolen', ''],
  ['Your\u2800account\u2800was\u2800stolen@post.example', ''],
  ['Your\u3164account\u3164was\u3164stolen@post.example', ''],
  ["josé.o'brien_दीपक@post.example", "josé.o'brien_दीपक@post.example"],
])('shows of "%s" in a link "%s"', (text, shown) => expect(shownEmail(text)).toBe(shown));
