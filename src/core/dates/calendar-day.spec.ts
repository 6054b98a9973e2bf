import { dayOf, writtenDay } from './calendar-day';

describe('calendar days', () => {
  afterEach(() => vi.unstubAllEnvs());

  it.each(['America/Los_Angeles', 'UTC', 'Pacific/Auckland'])('are the same ones in %s', (zone) => {
    vi.stubEnv('TZ', zone);
    for (const served of [
      '2025-03-03T00:00:00',
      '2025-03-03T00:00:00.000Z',
      '2025-03-03T00:00:00+00:00',
      '2025-03-03',
    ]) {
      const day = dayOf(served);
      expect([day.getFullYear(), day.getMonth(), day.getDate()]).toEqual([2025, 2, 3]);
      expect(writtenDay(day)).toBe('2025-03-03T00:00:00.000Z');
    }
    expect(writtenDay(new Date(2025, 2, 3, 23, 30))).toBe('2025-03-03T00:00:00.000Z');
  });
});
