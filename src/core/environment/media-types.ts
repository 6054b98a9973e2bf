// What the platform takes as pictures, videos, documents and sounds.
export const imageTypes = (
  'vnd.xiff xbm x-xbm x-xbitmap vnd.wap.wbmp x-tiff tiff vnd.rn-realpix x-rgb vnd.rn-realflash x-cmu-raster ' +
  'cmu-raster x-quicktime x-portable-anymap pict x-portable-greymap x-portable-graymap x-pict x-portable-bitmap ' +
  'x-niff naplps x-jps pjpeg ief x-icon vnd.net-fpx vnd.fpx florian fif x-dwg vnd.dwg x-windows-bmp x-jg x-xpixmap ' +
  'xpm x-xwd x-xwindowdump jpeg png bmp gif'
)
  .split(' ')
  .map((type) => `image/${type}`);

/**
 * Subtypes parted by single spaces; `mp4` becomes `video/mp4`. The space that ends a piece of text
 * is needed: without it the last name of one piece and the first of the next would merge into one
 * type.
 */
export const videoTypes = (
  'x-amt-showrun x-amt-demorun vosaic vnd.vivo vivo vdo x-scm vnd.rn-realvideo x-qtc x-mpeq2a x-mpeg x-sgi-movie quicktime ' +
  'x-motion-jpeg x-isvideo x-gl gl x-atomic3d-feature x-fli fli x-dl dl x-dv avs-video msvideo avi x-ms-asf-plugin ' +
  'x-ms-asf animaflex x-msvideo mpeg ogg mp2t webm 3gpp 3gpp2 mp4 x-ms-wmv'
)
  .split(' ')
  .map((type) => `video/${type}`);

/**
 * Written out in full, since these belong to two families, `application` and `text`.
 */
export const documentTypes = [
  'application/vnd.openxmlformats-officedocument.presentationml.presentation',
  'text/html',
  'text/csv',
  'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  'application/x-rar-compressed',
  'application/xml',
  'application/pdf',
  'application/vnd.ms-excel',
  'application/msword',
  'application/vnd.ms-powerpoint',
  'text/plain',
];

/**
 * Some names also stand among the videos, such as `ogg` and `webm`. The prefix keeps them apart:
 * `audio/ogg` is not `video/ogg`.
 */
export const audioTypes = 'x-aiff aiff aac midi x-midi mpeg ogg opus wav webm 3gpp 3gpp2'
  .split(' ')
  .map((type) => `audio/${type}`);
