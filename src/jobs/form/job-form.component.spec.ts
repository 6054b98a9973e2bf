/*
 * Runs the form in a test bed with fake timers and a test gateway, playing the user through DOM
 * events and the server through prepared answers. The helpers type, leave the box and let time
 * pass; each test opens the form with or without a job, answers the requests as the form makes
 * them, and reads the boxes, the button or the sent body. The first two tests follow the
 * recognition of an employer, the others the saving of an existing job.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { UsersService } from '../../core/member/users.service';
import { answer, provideTestGateway, requestTo } from '../../testing/gateway';
import type { JobDto } from '../model/job-dto';
import { JobFormComponent } from './job-form.component';

const acme = {
  id: 9,
  name: 'Acme',
  address: 'Bern',
  websiteUrl: 'acme.test',
  logoUrl: '/acme.png',
  categoryFieldItemId: 20,
};
const bern = { id: 3, formattedAddress: 'Bern', lat: 46, lng: 7 };
/**
 * The job is in Thun although its company's address is Bern, so a test can tell a kept location
 * from one that was looked up again. In the lists that open offers, item 21 is an industry and
 * item 30 a job function.
 */
const job = {
  id: 5,
  title: 'Baker',
  description: '<p>Bread</p>',
  company: { ...acme, categoryFieldItemId: null },
  location: { ...bern, id: 4, formattedAddress: 'Thun' },
  postDate: '2025-03-03T00:00:00Z',
  endDate: '2025-06-03T00:00:00Z',
  applyViaEmail: 'jobs@acme.test',
  jobTypes: { 1: 'Full time' },
  categoryFieldItems: { 21: 'Food', 30: 'Sales' },
  userTypesAllowed: { 2: '' },
  isPublic: true,
};

describe('the form of a job', () => {
  let fixture: ComponentFixture<JobFormComponent>;
  const element = () => fixture.nativeElement as HTMLElement;
  const field = (name: string) => element().querySelector<HTMLInputElement>(`[formcontrolname=${name}]`)!;
  const companyBox = () => field('company').querySelector('input')!;
  const settle = async (milliseconds = 0) => {
    // The second round, of 0 ms, runs what the first rendering has scheduled and draws its result.
    for (const pause of [milliseconds, 0]) {
      await vi.advanceTimersByTimeAsync(pause);
      fixture.detectChanges();
    }
  };
  const typeCompany = async (name: string) => {
    companyBox().value = name;
    companyBox().dispatchEvent(new Event('input'));
    // Matches the 500 ms that the company field waits before it searches.
    await settle(500);
  };
  const leaveCompany = async () => {
    companyBox().dispatchEvent(new Event('blur'));
    await settle();
  };

  // Null opens the form for a new job.
  const open = async (edited: object | null) => {
    fixture = TestBed.createComponent(JobFormComponent);
    const items = (...keys: number[]) => keys.map((key) => ({ key, value: `Item ${key}` }));
    const choices = {
      job: edited,
      userTypeIds: [1, 2],
      industries: items(20, 21),
      jobFunctions: items(30, 31),
      jobTypes: items(1),
    };
    fixture.componentRef.setInput('choices', choices);
    await settle();
  };

  beforeEach(() => {
    // Just these timers are faked, because the tests move the clock themselves; microtasks stay
    // real, so promises still settle.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
    vi.stubGlobal(
      'ResizeObserver',
      class {
        observe = vi.fn();
        unobserve = vi.fn();
        disconnect = vi.fn();
      },
    );
    TestBed.configureTestingModule({ providers: [provideTestGateway(), provideRouter([])] });
    // A new job starts with this user's email as the address for applications.
    TestBed.inject(UsersService).currentUser.set({ id: 7, email: 'me@home.test' } as never);
    // No routes are provided here, so navigation is answered without being carried out.
    vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
  });
  afterEach(() => vi.useRealTimers());

  it('knows a company by its name and place, takes over its details, and lets go of them with the name', async () => {
    await open(null);
    await typeCompany('acme, bern');
    // The typed text equals this title apart from its case, which is enough for a match while no
    // place is chosen.
    answer('/Companies/ApprovedAndPendingCompanies/', [{ id: 9, title: 'Acme, Bern' }]);
    await leaveCompany();
    answer('/Companies/Company/9', acme);
    answer('/Location/?address=Bern', bern);
    await settle();
    // The title gives way to the company's bare name once the details are taken over.
    expect([companyBox().value, field('companyWebsite').value]).toEqual(['Acme', 'acme.test']);
    expect(field('companyWebsite').disabled).toBe(true);
    expect(field('location').querySelector('input')!.value).toBe('Bern');

    await typeCompany('Apex');
    answer('/Companies/ApprovedAndPendingCompanies/', []);
    // No known company bears this name, so leaving the box drops the website and place that came
    // with Acme and unlocks the website.
    await leaveCompany();
    expect([companyBox().value, field('companyWebsite').value]).toEqual(['Apex', '']);
    expect(field('companyWebsite').disabled).toBe(false);
    expect(field('location').querySelector('input')!.value).toBe('');
  });

  it('waits with a name that is left at once until it is clear whose it is', async () => {
    await open(null);
    const post = () => element().querySelector<HTMLButtonElement>('zn-save-bar button')!;
    companyBox().value = 'Acme';
    companyBox().dispatchEvent(new Event('input'));
    // The box is left before the 500 ms are over, so no search has gone out yet.
    await leaveCompany();
    expect(post().disabled).toBe(true);
    await settle(500);
    answer('/Companies/ApprovedAndPendingCompanies/', [{ id: 9, title: 'Acme' }]);
    await settle();
    // The company is recognised by now, but its details are still on their way, and that holds the
    // button too.
    expect(post().disabled).toBe(true);
    // Without an address no location is asked for, so this is the last answer that the form waits
    // for.
    answer('/Companies/Company/9', { ...acme, address: null });
    await settle();
    expect(post().disabled).toBe(false);
    expect(field('companyWebsite').value).toBe('acme.test');
  });

  it('changes nothing that was not changed, and keeps all of it when saving fails', async () => {
    await open(job);
    element().querySelector<HTMLButtonElement>('zn-save-bar button')!.click();
    // Saving first loads the job afresh and then sends the PUT.
    answer('/Jobs/5', job);
    const request = requestTo('/Jobs/5');
    expect(request.request.method).toBe('PUT');
    const dto = JSON.parse((request.request.body as FormData).get('JobDto') as string) as JobDto;
    // Industry and job function travel in one object keyed by id: 21 and 30 are the ones that the
    // job started with.
    expect(dto).toMatchObject({
      title: 'Baker',
      location: job.location,
      company: { id: 9, address: 'Bern' },
      postDate: '2025-03-03T00:00:00.000Z',
      endDate: '2025-06-03T00:00:00.000Z',
      CategoryFieldItems: { 21: '', 30: '' },
      jobTypes: { 1: '' },
      userTypesAllowed: { 2: 0 },
    });
    await settle();
    // The form is out of use while the request is open, and its failure has to release it again.
    expect(element().querySelector('form')!.inert).toBe(true);
    request.flush(null, { status: 500, statusText: 'Error' });
    await settle();
    expect(element().querySelector('form')!.inert).toBe(false);
    expect(field('title').value).toBe('Baker');
    expect(element().querySelector<HTMLButtonElement>('zn-save-bar button')!.disabled).toBe(false);
  });

  it('keeps what others have saved since it was opened, an employer with all that belongs to it', async () => {
    await open({ ...job, descriptionFileName: 'Ovens', descriptionFilePath: '/ovens.pdf' });
    field('title').value = 'Head baker';
    field('title').dispatchEvent(new Event('input'));
    element().querySelector<HTMLButtonElement>('zn-save-bar button')!.click();
    // Someone else has meanwhile changed the employer, place, industry, title and file, while here
    // just the title was edited.
    const company = { ...acme, id: 12, name: 'Apex' };
    const theirs = { company, location: bern, categoryFieldItems: { 20: 'Crafts', 30: 'Sales' } };
    answer('/Jobs/5', {
      ...job,
      ...theirs,
      title: 'Cook',
      descriptionFileName: 'Stoves',
      descriptionFilePath: '/s.pdf',
    });
    const dto = JSON.parse((requestTo('/Jobs/5').request.body as FormData).get('JobDto') as string) as JobDto;
    // The title is the user's own and the rest is theirs: industry 20 has replaced 21, and the
    // file's name and path come as a pair.
    expect(dto).toMatchObject({
      title: 'Head baker',
      company,
      location: bern,
      CategoryFieldItems: { 20: '', 30: '' },
      descriptionFileName: 'Stoves',
      descriptionFilePath: '/s.pdf',
    });
  });
});
