/** Which browser the client runs in, as it says itself. */
export class BrowserHelper {
  /** Others name it too, but themselves as well. */
  static readonly isSafari = /^(?!.*(Edg|Firefox|FxiOS|Chrome|CriOS)).*Version\/[\d.]+.*Safari/.test(
    globalThis.navigator?.userAgent ?? '',
  );
}
