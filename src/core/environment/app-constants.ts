import { deploymentSettings } from './deployment-settings';
import { audioTypes, documentTypes, imageTypes, videoTypes } from './media-types';

/** Limits, accepted file types and the addresses of outside widgets. Sizes are in bytes. */
export const AppConstants = {
  /** Identifier of a record that has not been saved yet. */
  emptyGuid: '00000000-0000-0000-0000-000000000000',
  /** Shown in place of a stored secret. */
  emptyPassword: '****',
  legacyCdnUrl: deploymentSettings.legacyCdnUrl,
  embedlyApiKey: deploymentSettings.embedlyApiKey,
  facebookAppId: deploymentSettings.facebookAppId,
  dividerMb: 1_048_576,
  maximumFilesSize: 30_000_000,
  maximumPhotosSize: 104_857_600,
  maximumMediaSize: 5_242_880_000,
  maximumNumberOfPhotos: 20,
  zendeskWidgetUrl: deploymentSettings.zendeskWidgetUrl,
  tinyMceUrl: 'assets/tinymce/tinymce.min.js',
  tinyMcePluginsUrl: 'assets/tinymce/plugins',
  tinyMceScriptId: 'TinyMCE',
  facebookSdkUrl: deploymentSettings.facebookSdkUrl,
  facebookSdkNonce: 'cLtPnwRb',
  jitsiDomain: deploymentSettings.jitsiDomain,
  meetingScriptUrl: deploymentSettings.meetingScriptUrl,
  supportedImageTypes: imageTypes.join(),
  supportedImageTypesSet: new Set(imageTypes),
  supportedImageTypeExtensions: '.jfif,.pjpeg,.jpeg,.jpg,.png,.bmp,.gif',
  supportedMediaTypes: [...imageTypes, ...videoTypes].join(),
  supportedMediaTypesSet: new Set([...imageTypes, ...videoTypes]),
  supportedResourceTypes: [...documentTypes, ...imageTypes].join(),
  supportedResourceTypesSet: new Set([...imageTypes, ...documentTypes, ...audioTypes, ...videoTypes]),
} as const;
