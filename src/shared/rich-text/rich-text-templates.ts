/** A ready-made layout that the member fills with text and pictures. */
export interface RichTextTemplate {
  /** Translation keys. */
  title: string;
  description: string;
  /** The HTML. */
  content: string;
}

const FONT = 'font-family: Arial,sans-serif;';
const STORY = 'Write your description here... '.repeat(11).trim();

const headline = (level: 1 | 2, text: string) => `<h${level} style="text-align: center;">${text}</h${level}>`;
const table = (rows: string) =>
  `<table style="width: 100%; border-collapse: collapse;" border="0" cellpadding="8"><tbody>${rows}</tbody></table>`;
const row = (...cells: string[]) => `<tr>${cells.join('')}</tr>`;
const cell = (content: string, style = '') => `<td style="${FONT}${style}">${content}</td>`;

/** The layouts that a rich-text field offers; the picture stands where the member's own will go. */
export function richTextTemplates(cdnUrl: string): RichTextTemplate[] {
  const picture = (style: string) => `<img src="${cdnUrl}/global/edit_image.jpg" alt="" style="${style}">`;
  const block = cell(picture('width: 250px; display: block; margin: auto;'));
  const story = row(cell(picture('width: 250px; object-fit: cover;'), 'width: 25%;'), cell(STORY, 'width: 75%;'));
  const subhead = cell('<strong>Subhead</strong><br><br>Write your description here', 'text-align: center;');
  const smallPicture = cell(picture('width: 150px; height: 150px;'), 'width: 33.3%; text-align: center;');
  return [
    {
      title: 'RightAndLeftBlocks',
      description: 'TwoInlineBlocksLeftAndRight',
      content: headline(2, 'Big Headline here') + table(row(block, cell(STORY)) + row(cell(STORY), block)),
    },
    {
      title: 'ThreeStories',
      description: 'ThreeBlocks',
      content: headline(2, 'Big Headline here') + table(story.repeat(3)),
    },
    {
      title: 'OneColumn',
      description: 'OneNewsItem',
      content:
        headline(2, 'Big Headline here') +
        table(
          row(
            cell(picture('width: 100%; height: 160px; object-fit: cover;'), 'width: 25%;'),
            cell(STORY, 'width: 75%;'),
          ),
        ),
    },
    {
      title: 'ThreeColumns',
      description: 'ThreeNewsItems',
      content: headline(1, 'Headline') + table(row(smallPicture.repeat(3)) + row(subhead.repeat(3))),
    },
    {
      title: 'Bullets',
      description: 'ListOf10',
      content: `${headline(1, 'Headline')}<p></p><ul>${'<li>Write your description</li>'.repeat(10)}</ul>`,
    },
  ];
}
