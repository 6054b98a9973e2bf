import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { answer, provideTestGateway } from '../../testing/gateway';
import { ZnCrmService } from './zn-crm.service';

it('asks for the CRM once, and again after an answer without one', async () => {
  TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
  const crm = TestBed.inject(ZnCrmService);
  const none = firstValueFrom(crm.getTypeCrm());
  answer('/Crm/type');
  await expect(none).rejects.toThrow();

  const both = Promise.all([firstValueFrom(crm.getTypeCrm()), firstValueFrom(crm.getTypeCrm())]);
  answer('/Crm/type', { crmType: 4, executionType: 2 });
  expect(await both).toHaveLength(2);
  expect(crm.crmTitle()).toBe('renxtIntegration');
  expect(await firstValueFrom(crm.getTypeCrm())).toEqual({ crmType: 4, executionType: 2 });
});
