import { DefaultPlatformLayout } from '../../../core/environment/default-platform-layout';
import type { PlatformLayout } from '../../../core/settings/platform-layout';

type Rgb = [red: number, green: number, blue: number];

/** The style rule that gives the whole client the platform's colours and font. */
export function platformStyle(layout: PlatformLayout | null | undefined): string {
  const primary = layout?.primaryColor ?? DefaultPlatformLayout.primaryColor;
  const header = layout?.headerColor ?? DefaultPlatformLayout.headerColor;
  const headerLink = layout?.headerLinkColor ?? DefaultPlatformLayout.headerLinkColor;
  const variables = {
    primary: primary,
    'primary-darken': darken(primary),
    'primary-lighten': brighten(primary),
    'primary-opacity-0_5': atOpacity(primary, 0.5),
    secondary: layout?.secondaryColor ?? DefaultPlatformLayout.secondaryColor,
    'header-color': atOpacity(header, 0.9),
    'header-link-color': headerLink,
    'header-link-color-darken': darken(headerLink),
    'homepage-gradient-color':
      layout?.homepageGradientColor ?? layout?.primaryColor ?? DefaultPlatformLayout.homepageGradientColor,
    'font-family': layout?.fontFamily ?? DefaultPlatformLayout.fontFamily,
  };
  // The values come from a form, so none of them may end its declaration or the style element.
  const rules = Object.entries(variables).map(([name, value]) => `--zn-${name}: ${value.replace(/[;{}<>]/g, '')};`);
  return `:root { ${rules.join(' ')} }`;
}

/** What cannot be read as a colour counts as black. */
function parse(colour: string): Rgb {
  const hex = /^#([\da-f]{3}|[\da-f]{6})$/i.exec(colour.trim())?.[1];
  if (hex) {
    const digits = hex.length === 3 ? hex.replace(/./g, '$&$&') : hex;
    return [0, 2, 4].map((start) => Number.parseInt(digits.slice(start, start + 2), 16)) as Rgb;
  }
  const numbers = /^rgba?\(\s*(\d+)[\s,]+(\d+)[\s,]+(\d+)/i.exec(colour.trim());
  return numbers ? (numbers.slice(1).map(Number) as Rgb) : [0, 0, 0];
}

/** Written as the given colour was. */
function write(colour: string, rgb: number[]): string {
  const whole = rgb.map((value) => Math.ceil(Math.min(255, Math.max(0, value)) - 0.5));
  return /^\s*rgb/i.test(colour)
    ? `rgb(${whole.join(', ')})`
    : `#${whole.map((value) => value.toString(16).padStart(2, '0')).join('')}`;
}

/** A tenth less light, with hue and saturation as they are. */
function darken(colour: string): string {
  const rgb = parse(colour);
  const low = Math.min(...rgb);
  const high = Math.max(...rgb);
  const light = (low + high) / 2;
  const darker = Math.max(0, light - 25.5);
  // How far apart the channels may lie at a lightness; the saturation is the share of it that they use.
  const room = (lightness: number) => 255 - Math.abs(2 * lightness - 255);
  const spread = high === low ? 0 : room(darker) / room(light);
  return write(
    colour,
    rgb.map((value) => darker + (value - light) * spread),
  );
}

function brighten(colour: string): string {
  return write(
    colour,
    parse(colour).map((value) => value + 64),
  );
}

function atOpacity(colour: string, opacity: number): string {
  return `rgba(${parse(colour).join(', ')}, ${opacity})`;
}
