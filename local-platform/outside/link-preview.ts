/*
 * Makes up a link preview from the address alone, without fetching the page. An address that
 * cannot be parsed gives null.
 */
import { picture } from '../community/pictures/addresses.ts';

interface Preview {
  url: string;
  title: string;
  description: string;
  favicon_url: string | null;
  images: { url: string; width: number; height: number }[];
  media: { type?: string; html?: string };
}

const scenes = ['lake', 'books', 'college'];

/** What the link-preview service knows of an address: its words, a picture, and of a video its player. */
export function previewOf(address: string): Preview | null {
  let url: URL;
  try {
    url = new URL(/^https?:/.test(address) ? address : `https://${address}`);
  } catch {
    return null;
  }
  const site = url.hostname.replace(/^www\./, '');
  const video = /(?:youtube\.com\/watch\?v=|youtu\.be\/)([\w-]+)/.exec(url.href)?.[1];
  // The last part of the path becomes the title: "/news/spring-fair.html" ends as "Spring fair". A
  // bare host has no such part, and the site name is used.
  const words = decodeURIComponent(url.pathname).split('/').filter(Boolean).at(-1)?.replace(/[-_]+/g, ' ');
  const title = video
    ? 'A film from the community'
    : words?.replace(/\.\w+$/, '').replace(/^./, (letter) => letter.toUpperCase());
  return {
    url: url.href,
    title: title ?? site,
    description: `What people read on ${site} today: stories, pictures and dates from the neighbourhood.`,
    favicon_url: null,
    images: video ? [] : [{ url: picture(scenes[site.length % scenes.length]!), width: 800, height: 500 }],
    media: video
      ? {
          type: 'video',
          html: `<iframe src="https://www.youtube.com/embed/${video}" width="280" height="158"></iframe>`,
        }
      : {},
  };
}
