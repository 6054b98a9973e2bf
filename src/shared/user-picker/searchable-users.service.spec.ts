import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { provideTestGateway } from '../../testing/gateway';
import { AutocompleteActionType } from './autocomplete-action-type';
import { SearchableUsersService } from './searchable-users.service';

describe('SearchableUsersService', () => {
  const filters = { autocompleteActionType: AutocompleteActionType.Feed, groupId: null };
  const start = () => {
    TestBed.configureTestingModule({ providers: [provideTestGateway()] });
    return TestBed.inject(SearchableUsersService);
  };

  it.each(['Anna van Berg', ' Anna Berg', 'a'.repeat(51)])('finds nobody for "%s", without a request', async (text) => {
    expect(await firstValueFrom(start().searchValues(text, filters)!)).toEqual([]);
    TestBed.inject(HttpTestingController).verify();
  });

  it('asks for the text as it was typed', () => {
    start().searchValues('Anna Berg', filters)!.subscribe();
    const { request } = TestBed.inject(HttpTestingController).expectOne(({ method }) => method === 'POST');
    expect(request.body).toEqual({ ...filters, partOfFullName: 'Anna Berg' });
  });
});
