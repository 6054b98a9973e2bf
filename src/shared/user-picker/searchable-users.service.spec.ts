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

  it('asks for the text as it was typed, and finds nobody where the empty list is left out', () => {
    const found = vi.fn();
    start().searchValues('Anna Berg', filters)!.subscribe(found);
    const question = TestBed.inject(HttpTestingController).expectOne(({ method }) => method === 'POST');
    expect(question.request.body).toEqual({ ...filters, partOfFullName: 'Anna Berg' });
    question.flush({ content: { isSuccess: true } });
    expect(found).toHaveBeenCalledWith([]);
  });
});
