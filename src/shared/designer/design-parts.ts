import type { Design } from './designer-client';

type Style = Record<string, string>;

const MODULES = 'mailup-bee-newsletter-modules';

export const linkColor = '#0068A5';

/** The same space on all sides, or one for top and bottom and one for the sides. */
export const padding = (block: string, inline = block): Style => ({
  'padding-top': block,
  'padding-right': inline,
  'padding-bottom': block,
  'padding-left': inline,
});

const borders = Object.fromEntries(
  ['top', 'right', 'bottom', 'left'].map((side) => [`border-${side}`, '0px solid transparent']),
);

/** Gives every row, column and module of a design its id, in the order of the document: always the same ones. */
export function withIds(rows: Design[], series: string): Design[] {
  let count = 0;
  const mark = (parts: Design[], children?: string): Design[] =>
    parts.map((part) => ({
      uuid: `${series}-0000-4000-8000-${String(++count).padStart(12, '0')}`,
      ...part,
      ...(children && { [children]: mark(part[children] as Design[], children === 'columns' ? 'modules' : undefined) }),
    }));
  return mark(rows, 'columns');
}

export function row(type: string, columns: [width: number, modules: Design[]][], computedStyle: Design = {}): Design {
  return {
    type,
    columns: columns.map(([width, modules]) => ({
      'grid-columns': width,
      modules,
      style: { 'background-color': 'transparent', ...borders, ...padding('5px', '0px') },
    })),
    container: {
      style: {
        'background-color': 'transparent',
        'background-image': 'none',
        'background-position': 'top left',
        'background-repeat': 'no-repeat',
      },
    },
    content: {
      computedStyle: { rowColStackOnMobile: true, ...computedStyle },
      style: { 'background-color': 'transparent', color: '#000000', width: '500px' },
    },
  };
}

const module = (kind: string, descriptor: Design): Design => ({ type: `${MODULES}-${kind}`, descriptor });

export const image = (src: string, [width, height]: [number, number], shownWidth: string, space = '0px'): Design =>
  module('image', {
    image: { alt: '', href: '', src, width: `${width}px`, height: `${height}px` },
    style: { width: '100%', ...padding(space, '0px') },
    computedStyle: { class: 'center autowidth', width: shownWidth },
  });

export const text = (html: string): Design =>
  module('text', {
    text: {
      html,
      style: { color: '#555555', 'font-family': 'inherit', 'line-height': '120%' },
      computedStyle: { linkColor },
    },
    style: padding('10px'),
  });

export const sentence = (words: string, size: number, isBold = false): Design =>
  text(`<p style="font-size: ${size}px;">${isBold ? `<strong>${words}</strong>` : words}</p>`);

export const heading = (words: string): Design =>
  module('heading', {
    heading: {
      title: 'h1',
      text: words,
      style: {
        color: '#555555',
        direction: 'ltr',
        'font-size': '26px',
        'font-weight': '700',
        'line-height': '150%',
        'text-align': 'center',
      },
      computedStyle: { linkColor: '#E01253' },
    },
    style: padding('10px', '0px'),
  });

export const button = (label: string): Design =>
  module('button', {
    button: {
      label: `<span style="font-size: 16px;">${label}</span>`,
      href: '',
      style: {
        'background-color': '#e03a7c',
        'border-radius': '4px',
        color: '#ffffff',
        ...padding('5px', '20px'),
      },
    },
    style: { 'text-align': 'center', ...padding('10px') },
  });

export const divider = (): Design =>
  module('divider', {
    divider: { style: { 'border-top': '1px solid #D3D3D3', width: '100%' } },
    style: padding('10px'),
    computedStyle: { align: 'center' },
  });

/** Links to pages of the community in social networks. */
export const social = (networks: { name: string; href: string; src: string }[]): Design =>
  module('social', {
    iconsList: {
      icons: networks.map(({ name, href, src }) => ({
        type: 'follow',
        name: name.toLowerCase(),
        image: { alt: name, title: name, href, src },
      })),
    },
    style: { 'text-align': 'center', ...padding('10px') },
    computedStyle: { iconsDefaultWidth: 32 },
  });

export const form = (structure: Design, style: Design): Design =>
  module('form', {
    id: null,
    form: { attributes: {}, structure, style },
    style: { 'font-size': '14px', 'text-align': 'center', ...padding('10px') },
  });

/** A whole design. */
export function template(
  rows: Design[],
  page: { title: string; description: string; version: string; type: string; font: string },
): Design {
  return {
    comments: {},
    page: {
      title: page.title,
      description: page.description,
      template: { name: 'template-base', type: 'basic', version: page.version },
      body: {
        type: page.type,
        container: { style: { 'background-color': '#FFFFFF' } },
        content: {
          computedStyle: { linkColor, messageBackgroundColor: 'transparent', messageWidth: '500px' },
          style: { color: '#000000', 'font-family': page.font },
        },
        webFonts: [],
      },
      rows,
    },
  };
}
