export enum ApiServerType {
  baseUrl = 0,
  backgroundServerUrl = 1,
}
