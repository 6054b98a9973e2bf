import { BuiltInEnvironment } from '../../../core/environment/built-in-environment';
import { ZnEnvironment } from '../../../core/environment/zn-environment';

/** The environment that the page was deployed with. */
export class LocalEnvironment extends ZnEnvironment {
  init(): Promise<void> {
    Object.assign(this, BuiltInEnvironment);
    return Promise.resolve();
  }
}
