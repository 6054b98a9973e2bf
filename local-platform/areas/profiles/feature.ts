import { userCard } from '../../community/cards.ts';
import { members, personById } from '../../community/people.ts';
import { companies } from '../companies/companies.ts';
import type { Feature } from '../../server/feature.ts';
import { found } from '../../server/records.ts';
import { profileOf } from './profile.ts';
import { texts } from './texts.ts';

/** Reading profiles. */
export default {
  texts,
  routes({ get, signedIn }) {
    signedIn.get('/UserProfile/:id', ({ id, me }) => profileOf(personById(id()), me));
    get('/UserProfile/ForEdit/:id', ({ id, me }) => profileOf(personById(id()), me));
    get('/UserProfile/BasicInfoByCompany/:id', ({ id }) => {
      const { name } = found(companies, id());
      return members()
        .filter(({ company }) => company === name)
        .map(userCard);
    });
  },
} satisfies Feature;
