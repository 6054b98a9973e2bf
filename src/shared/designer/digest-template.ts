import { button, divider, image, row, sentence, social, template, withIds } from './design-parts';
import type { Design } from './designer-client';

const SAMPLE =
  'Say in two or three sentences what is new, who it is for and why it is worth a moment of your readers’ time.';

/** The design with which the activity digest starts. Mails find the client's own pictures at the `site`'s address. */
export function digestTemplate(cdnUrl: string, site: string): Design {
  const picture = (name: string) => `${cdnUrl}/global/${name}.jpg`;
  const network = (name: string) => ({
    name,
    href: `https://www.${name.toLowerCase()}.com`,
    src: `${site}/assets/images/social/${name.toLowerCase()}.png`,
  });
  const story = [sentence('A headline for a smaller story', 18, true), sentence(SAMPLE, 14)];
  const stacked = { rowReverseColStackOnMobile: false };

  const opening = row('one-column-empty', [
    [
      12,
      [
        image(picture('calendar-banner'), [650, 350], '500px'),
        sentence('A headline for the news of this week', 22, true),
        sentence(SAMPLE, 14),
        button('A Clear Call to Action'),
      ].map((module) => ({ ...module, locked: false })),
    ],
  ]);
  return template(
    withIds(
      [
        { ...opening, locked: false },
        row('one-column-empty', [[12, [divider()]]], stacked),
        row(
          'two-columns-3-9-empty',
          [
            [3, [image(picture('man-on-bike'), [301, 220], '125px')]],
            [9, story],
          ],
          stacked,
        ),
        row('one-column-empty', [[12, [divider()]]], stacked),
        row(
          'two-columns-9-3-empty',
          [
            [9, story],
            [3, [image(picture('video-chat'), [301, 220], '125px')]],
          ],
          stacked,
        ),
        row(
          'one-column-empty',
          [[12, [divider(), social(['Facebook', 'Twitter', 'Instagram', 'LinkedIn'].map(network))]]],
          stacked,
        ),
      ],
      'd16e5700',
    ),
    {
      title: '',
      description: '',
      version: '2.0.0',
      type: 'mailup-bee-page-properties',
      font: 'Arial, Helvetica Neue, Helvetica, sans-serif',
    },
  );
}
