import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideTestGateway } from '../../../testing/gateway';
import { ListToolsService } from './list-tools.service';

it('hands out a list once that is asked for again while the first request hangs', async () => {
  TestBed.configureTestingModule({ providers: [provideTestGateway()] });
  const save = vi.fn(() => 'blob:list');
  URL.createObjectURL = save;
  URL.revokeObjectURL = () => undefined;
  const service = TestBed.inject(ListToolsService);
  service.download('/list', 'list.csv');
  service.download('/list', 'list.csv');
  service.download('/other', 'other.csv');
  const [hanging, second, other] = TestBed.inject(HttpTestingController).match(() => true);
  second!.flush(new Blob(['a']));
  await vi.waitFor(() => expect(save).toHaveBeenCalledOnce());
  expect([hanging!.cancelled, other!.cancelled]).toEqual([true, false]);
});
