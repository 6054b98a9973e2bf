export function localSettings(clientPort: number, platformPort: number): Record<string, string> & { API_URL: string };
export const platformCommand: [string, string[]];
