import { Pipe, type PipeTransform, inject } from '@angular/core';
import { UsersService } from '../../core/member/users.service';

/** Upper case by the rules of the member's culture: Turkish has its own letters. */
@Pipe({ name: 'uppercaseLocale' })
export class UppercaseLocalePipe implements PipeTransform {
  private readonly usersService = inject(UsersService);

  transform<T extends string | null | undefined>(text: T): T | string {
    const isTurkish = this.usersService.currentUser()?.culture === 'tr-TR';
    return text && (isTurkish ? text.toLocaleUpperCase('tr-TR') : text.toUpperCase());
  }
}
