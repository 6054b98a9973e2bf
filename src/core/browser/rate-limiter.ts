export interface RateLimit {
  /** Run at the first call after a pause. */
  leading?: boolean;
  /** Run once the calls have ceased. */
  trailing?: boolean;
  /** The longest that calls without a pause can put off a run, in milliseconds. */
  maxWait?: number;
}

export interface RateLimited<Args extends unknown[]> {
  (...args: Args): void;
  /** Forgets what is still to run. */
  cancel(): void;
}

/**
 * Debounces and throttles: merges calls that follow each other within `wait` milliseconds. The action gets the arguments of
 * the last one.
 */
export function rateLimit<Args extends unknown[]>(
  action: (...args: Args) => void,
  wait: number,
  { leading = false, trailing = true, maxWait = Infinity }: RateLimit = {},
): RateLimited<Args> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let waiting: Args | undefined;
  let lastCall = 0;
  let lastRun = 0;

  const sleep = () => {
    timer = setTimeout(wake, Math.min(lastCall + wait, lastRun + maxWait) - Date.now());
  };
  const run = (args: Args) => {
    waiting = undefined;
    lastRun = Date.now();
    action(...args);
  };
  const wake = () => {
    const hasPaused = Date.now() >= lastCall + wait;
    const isDue = hasPaused || Date.now() >= lastRun + maxWait;
    timer = undefined;
    if (isDue) {
      lastRun = Date.now();
    }
    if (!hasPaused) {
      sleep();
    }
    if (isDue && waiting) {
      run(waiting);
    }
  };
  const limited = (...args: Args) => {
    lastCall = Date.now();
    const isFirst = timer === undefined;
    if (isFirst) {
      lastRun = lastCall;
      sleep();
    }
    if (isFirst && leading) {
      run(args);
    } else if (trailing) {
      waiting = args;
    }
  };
  limited.cancel = () => {
    clearTimeout(timer);
    timer = waiting = undefined;
  };
  return limited;
}
