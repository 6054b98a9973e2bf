/** Plays the social networks' page plugins: each marked element becomes a short list of posts. */
const page = globalThis as {
  FB?: { init(): void; XFBML: { parse(part?: Element): void } };
  twttr?: { widgets: { load(part?: Element): void } };
};

const posts = [
  'The summer reunion is in the calendar: see you on the lawn in June!',
  'Three of our graduates opened a bakery together. The cinnamon rolls are worth the walk.',
  'Photos of the regatta are online. Can you spot yourself?',
];

function show(plugin: HTMLElement): void {
  const address = plugin.dataset['href'] ?? plugin.getAttribute('href') ?? '';
  const name = address.split('/').filter(Boolean).at(-1) ?? '';
  const frame = document.createElement('div');
  frame.className = 'social-page';
  frame.style.cssText = `box-sizing:border-box;max-width:100%;max-height:${plugin.dataset['height'] ?? 500}px;overflow:auto;padding:16px;font:15px/1.5 sans-serif`;
  const title = document.createElement('b');
  title.textContent = name;
  frame.append(
    title,
    ...posts.map((text) => {
      const post = document.createElement('p');
      post.textContent = text;
      post.style.cssText = 'margin:12px 0 0;padding:12px;border:1px solid #e7e2d9;border-radius:8px';
      return post;
    }),
  );
  plugin.replaceChildren(frame);
  plugin.dataset['shown'] = 'true';
}

function parse(part: ParentNode = document): void {
  part.querySelectorAll<HTMLElement>(':is(.fb-page, .twitter-timeline):not([data-shown])').forEach(show);
}

page.FB = { init: () => parse(), XFBML: { parse } };
page.twttr = { widgets: { load: parse } };
parse();

export {};
