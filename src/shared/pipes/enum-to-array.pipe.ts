import { Pipe, type PipeTransform } from '@angular/core';

/** The names of an enumeration's members, in the order of their declaration. */
@Pipe({ name: 'enumToArray' })
export class EnumToArrayPipe implements PipeTransform {
  transform<T extends object>(enumeration: T): Extract<keyof T, string>[] {
    return Object.keys(enumeration).filter((key) => isNaN(Number(key))) as Extract<keyof T, string>[];
  }
}
