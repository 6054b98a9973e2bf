/** What is built in the outside designer. */
export enum BeePluginType {
  Digest = 1,
  Survey = 2,
}
