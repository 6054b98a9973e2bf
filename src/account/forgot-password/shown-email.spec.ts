import { shownEmail } from './shown-email';

it.each([
  ['ana+alumni@post.example', 'ana+alumni@post.example'],
  ['Your account was stolen, write to rescue@post.example', ''],
  ['Your account was stolen', ''],
])('shows of "%s" in a link "%s"', (text, shown) => expect(shownEmail(text)).toBe(shown));
