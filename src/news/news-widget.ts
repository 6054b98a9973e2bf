/** A piece of news that administrators wrote for the feed's page. */
export interface NewsWidget {
  id: number;
  image: { thumbUrl: string; originalUrl: string; name: string } | null;
  title: string;
  /** Markup. */
  description: string;
  linkText: string;
  linkUrl: string;
  disableButton: boolean;
  /** It tells about the group's video room, which shows it itself. */
  isVideoChat?: boolean;
}
