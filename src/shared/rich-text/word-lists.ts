const ROMAN = ['', 'x', 'xx'].flatMap((tens) =>
  ['i', 'ii', 'iii', 'iv', 'v', 'vi', 'vii', 'viii', 'ix', 'x'].map((ones) => tens + ones),
);

/** Word writes a list as paragraphs, each with its depth and with its bullet or number in front. */
export function restoreWordLists(pasted: Element): void {
  const lists: Element[] = [];
  for (const line of pasted.querySelectorAll('p[style*="mso-list"][style*="level"]')) {
    const depth = Number(/level(\d)/.exec(line.getAttribute('style')!)![1]);
    const mark = line.querySelector('[style*="Ignore"]');
    const kind = /[.)]/.test(mark?.textContent ?? '') ? 'ol' : 'ul';
    mark?.remove();
    // What does not stand right below a list begins another one.
    lists.length = line.previousElementSibling === lists.find(Boolean) ? Math.min(lists.length, depth + 1) : 0;
    if (!lists[depth]?.matches(kind)) {
      const above = lists.slice(0, depth).findLast(Boolean)?.lastElementChild;
      lists[depth] = kind === 'ol' ? numberedList(mark!.textContent) : document.createElement(kind);
      if (above) {
        above.append(lists[depth]);
      } else {
        line.before(lists[depth]);
      }
    }
    const item = document.createElement('li');
    item.append(...line.childNodes);
    lists[depth].append(item);
    line.remove();
  }
}

/** Counts on where a sentence stood in between, and in letters after "a)". */
function numberedList(mark: string): HTMLOListElement {
  const list = document.createElement('ol');
  const first = /([a-z]+|\d+)[^a-z\d]*$/i.exec(mark)?.[1] ?? '1';
  const small = first.toLowerCase();
  const start = Number(first) || ROMAN.indexOf(small) + 1 || small.charCodeAt(0) - 96;
  if (start > 1) {
    list.start = start;
  }
  if (!Number(first)) {
    const type = ROMAN.includes(small) ? 'i' : 'a';
    list.type = first === small ? type : type.toUpperCase();
  }
  return list;
}
