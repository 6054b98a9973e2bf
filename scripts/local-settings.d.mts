export function localSettings(clientPort: number, platformPort: number): Record<string, string>;
export const platformCommand: [string, string[]];
