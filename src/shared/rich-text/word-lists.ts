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
      lists[depth] = document.createElement(kind);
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
