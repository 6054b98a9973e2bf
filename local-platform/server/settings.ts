const port = Number(process.env['PLATFORM_PORT'] ?? 64502);
const host = process.env['PLATFORM_HOST'] ?? 'localhost';

/** What a start of the local platform can be given, all through environment variables. */
export const settings = {
  port,
  /** Where it listens: on this machine alone, or at one of its addresses in the network. */
  host,
  /** Where browsers reach this server: pictures and links in mails begin with it. */
  url: process.env['PLATFORM_URL'] ?? `http://${host}:${port}`,
  /** Where the client runs: links in mails and returns from outside providers lead there. */
  clientUrl: process.env['CLIENT_ORIGIN'] ?? 'http://localhost:4200',
  /** How many times the usual number of members and posts there are, to try the client under load. */
  scale: Number(process.env['PLATFORM_SCALE'] ?? 1),
  tokenLifetime: Number(process.env['PLATFORM_TOKEN_MINUTES'] ?? 12 * 60) * 60_000,
  start: Date.now(),
};
