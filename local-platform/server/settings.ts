/** What a start of the local platform can be given, all through environment variables. */
export const settings = {
  port: Number(process.env['PLATFORM_PORT'] ?? 64502),
  /** How many times the usual number of members and posts there are, to try the client under load. */
  scale: Number(process.env['PLATFORM_SCALE'] ?? 1),
  tokenLifetime: Number(process.env['PLATFORM_TOKEN_MINUTES'] ?? 12 * 60) * 60_000,
  start: Date.now(),
};
