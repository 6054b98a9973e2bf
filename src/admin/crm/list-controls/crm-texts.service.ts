import { inject, Service } from '@angular/core';
import { LanguageService } from '../../../core/translations/language.service';
import type { CrmFieldUpdate } from '../model/crm-log';

/** What the log and the batch board say of a change, in words. */
@Service()
export class CrmTextsService {
  private readonly languageService = inject(LanguageService);

  fieldName({ fieldName, fieldTypeName }: CrmFieldUpdate): string {
    // The kind of a field comes as a text key, or as the number of one.
    return fieldName || this.languageService.translate(Number(fieldTypeName) || fieldTypeName);
  }

  newValue({ data, hasJsonData }: CrmFieldUpdate): string {
    return hasJsonData ? this.readableLines(data) : data;
  }

  /** A line for each part. What is no JSON after all stands as it is. */
  readableLines(json: string): string {
    let parts: unknown;
    try {
      parts = JSON.parse(json || '[]');
    } catch {
      return json;
    }
    if (typeof parts !== 'object' || parts === null) {
      return json;
    }
    const lines = Array.isArray(parts)
      ? (parts as (MappedProperty | null)[])
          .filter((part) => part !== null)
          .map(({ Key, ConfigValue }) => [this.languageService.translate(Key), ConfigValue])
      : Object.entries(parts);
    return lines.map(([name, value]) => `${name}: ${value ?? ''}\n`).join('');
  }
}

interface MappedProperty {
  Key: string;
  ConfigValue?: string | null;
}
