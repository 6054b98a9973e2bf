import { Service, signal } from '@angular/core';
import { findText, withNames } from '../../../core/translations/find-text';
import type { PlatformAnswers } from './platform-answers';

/** The picture and words that greet visitors of the home page, as its cover shows them first. */
export interface HomeGreeting {
  widePicture: string;
  uprightPicture: string;
  heading: string;
  lead: string;
  button: string;
}

/** What the server found out for the page that it renders. */
@Service()
export class PrerenderedGreeting {
  readonly greeting = signal<HomeGreeting | null>(null);
}

/** Nothing when the platform did not tell enough. Texts with markup in them wait for the client. */
export function greetingOf({ identity, texts }: PlatformAnswers): HomeGreeting | null {
  const [widePicture] = identity?.homeSliderImageUrls ?? [];
  if (!identity || !texts || !widePicture) {
    return null;
  }
  const names = { schoolName: identity.name, websiteName: identity.websiteName };
  const textOf = (key: string) => {
    const text = withNames(findText(texts, key) ?? '', names);
    return /[<&]/.test(text) ? '' : text;
  };
  return {
    widePicture,
    uprightPicture: identity.mobileCoverUrl || widePicture,
    heading: textOf('HomeSlider1'),
    lead: textOf('JoinTheSchoolAlumniCommunity'),
    button: textOf('HomeSliderButton1'),
  };
}
