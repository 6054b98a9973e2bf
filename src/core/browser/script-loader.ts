import { DOCUMENT, isPlatformServer } from '@angular/common';
import { inject, PLATFORM_ID, Service } from '@angular/core';

export interface ScriptElementOptions {
  id?: string;
  attributes?: Record<string, string>;
}

/** Brings scripts of outside vendors into the page, each address once, however many ask for it. */
@Service()
export class ScriptLoader {
  private readonly document = inject(DOCUMENT);
  private readonly isServer = isPlatformServer(inject(PLATFORM_ID));
  private readonly scripts = new Map<string, Promise<void>>();

  /** Resolves when the script has run. After a failure the next call tries again. Never settles on the server. */
  load(address: string, options: ScriptElementOptions = {}): Promise<void> {
    let script = this.scripts.get(address);
    if (!script) {
      script = this.isServer ? new Promise(() => undefined) : this.addScript(address, options);
      this.scripts.set(address, script);
    }
    return script;
  }

  private addScript(address: string, { id, attributes = {} }: ScriptElementOptions): Promise<void> {
    const element = this.document.createElement('script');
    element.src = address;
    element.async = true;
    if (id) {
      element.id = id;
    }
    for (const [name, value] of Object.entries(attributes)) {
      element.setAttribute(name, value);
    }
    return new Promise((resolve, reject) => {
      element.onload = () => resolve();
      element.onerror = () => {
        element.remove();
        this.scripts.delete(address);
        reject(new Error(`The script ${address} could not be loaded.`));
      };
      this.document.body.appendChild(element);
    });
  }
}
