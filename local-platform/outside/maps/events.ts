type Listener = (...details: unknown[]) => void;

export interface ListenerHandle {
  remove(): void;
}

// Outside the objects: libraries copy the methods to classes of their own, whose constructors know nothing of these.
const listenersOf = new WeakMap<object, Map<string, Set<Listener>>>();

function listeners(target: object, name: string): Set<Listener> {
  const byName = listenersOf.get(target) ?? new Map<string, Set<Listener>>();
  listenersOf.set(target, byName);
  const set = byName.get(name) ?? new Set<Listener>();
  byName.set(name, set);
  return set;
}

export const event = {
  addListener(target: object, name: string, listener: Listener): ListenerHandle {
    listeners(target, name).add(listener);
    return { remove: () => listeners(target, name).delete(listener) };
  },
  addListenerOnce(target: object, name: string, listener: Listener): ListenerHandle {
    const handle = event.addListener(target, name, (...details) => {
      handle.remove();
      listener(...details);
    });
    return handle;
  },
  removeListener: (handle: ListenerHandle | null): void => handle?.remove(),
  clearInstanceListeners: (target: object): boolean => listenersOf.delete(target),
  clearListeners: (target: object, name: string): void => listeners(target, name).clear(),
  trigger(target: object, name: string, ...details: unknown[]): void {
    [...listeners(target, name)].forEach((listener) => listener.apply(target, details));
  },
};

/** What every object of the library can do: hold named values and tell of events. */
export class MVCObject {
  addListener(name: string, listener: Listener): ListenerHandle {
    return event.addListener(this, name, listener);
  }

  get(name: string): unknown {
    return (this as Record<string, unknown>)[`value_${name}`];
  }

  set(name: string, value: unknown): void {
    (this as Record<string, unknown>)[`value_${name}`] = value;
    event.trigger(this, `${name}_changed`);
  }

  setValues(values: Record<string, unknown>): void {
    Object.entries(values).forEach(([name, value]) => this.set(name, value));
  }
}

/** Libraries copy methods with `for … in`, which does not see those of a class. */
export function copyable<T extends { prototype: object }>(type: T): T {
  for (const name of Object.getOwnPropertyNames(type.prototype)) {
    if (name !== 'constructor') {
      Object.defineProperty(type.prototype, name, { enumerable: true });
    }
  }
  return type;
}
