/*
 * Formats numbers in templates, leaving a missing one blank while 0 is still written.
 */
import { Pipe, type PipeTransform } from '@angular/core';
import { formatNumber } from './format-number';

@Pipe({ name: 'formatNumber' })
export class FormatNumberPipe implements PipeTransform {
  transform(value: number | null | undefined): string {
    return value == null ? '' : formatNumber(value);
  }
}
