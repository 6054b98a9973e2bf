import { TestBed } from '@angular/core/testing';
import { MatDialog } from '@angular/material/dialog';
import { provideRouter } from '@angular/router';
import { answer, provideTestGateway } from '../../testing/gateway';
import { PremiumGroupsService } from './premium-groups.service';

it.each([
  ['without a limit', { isPremiumGroupsEnabled: true, maxAllowedPremiumGroups: 0 }, undefined, true],
  ['below the limit', { isPremiumGroupsEnabled: true, maxAllowedPremiumGroups: 3 }, 2, true],
  ['at the limit', { isPremiumGroupsEnabled: true, maxAllowedPremiumGroups: 3 }, 3, false],
  ['where the plan has none', { isPremiumGroupsEnabled: false }, undefined, false],
  ['where nothing is known of the plan', null, undefined, true],
])('another premium group %s', (_, settings, count, isAdmitted) => {
  const open = vi.fn();
  TestBed.configureTestingModule({
    providers: [provideTestGateway(), provideRouter([]), { provide: MatDialog, useValue: { open } }],
  });
  let admits: boolean | undefined;
  TestBed.inject(PremiumGroupsService)
    .admitsAnother()
    .subscribe((answered) => (admits = answered));
  answer('/GeneralSettings/feature-settings', settings);
  if (count !== undefined) {
    answer('/groups/1/groups-count', count);
  }
  expect(admits).toBe(isAdmitted);
  expect(open).toHaveBeenCalledTimes(isAdmitted ? 0 : 1);
});
