import type { ScriptLoader } from '../../core/browser/script-loader';
import { deploymentSettings } from '../../core/environment/deployment-settings';

/** A design as the designer keeps it; an empty record is an empty design. */
export type Design = Record<string, unknown>;

export interface DesignerConfiguration {
  /** Tells apart the customers of the designer. */
  uid: string;
  /** Id of the element that the designer fills. */
  container: string;
  defaultForm: Design;
  contentDefaults: { form: Design };
  onSave(json: string, html: string): void;
  /** Something was drawn that is not saved. */
  onChange(): void;
  onLoad(): void;
}

/** The outside designer, opened with a token of the back end. */
export interface DesignerClient {
  start(configuration: DesignerConfiguration, design: Design): unknown;
  load(design: Design): unknown;
}

/** The deployment's designer script puts this function on the page. */
interface DesignerGlobals {
  createDesigner(token: string): DesignerClient;
}

export async function createDesigner(scripts: ScriptLoader, token: string): Promise<DesignerClient> {
  await scripts.load(deploymentSettings.designerUrl);
  return (globalThis as typeof globalThis & DesignerGlobals).createDesigner(token);
}
