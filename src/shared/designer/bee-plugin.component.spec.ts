import { TestBed } from '@angular/core/testing';
import { ScriptLoader } from '../../core/browser/script-loader';
import { ZnEnvironment } from '../../core/environment/zn-environment';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { LanguageService } from '../../core/translations/language.service';
import { BeePluginType } from './bee-plugin-type';
import { BeePluginComponent } from './bee-plugin.component';
import type { Design, DesignerConfiguration } from './designer-client';
import { eventually } from '../../testing/eventually';

describe('BeePluginComponent', () => {
  const start = vi.fn<(configuration: DesignerConfiguration, design: Design) => void>();
  const load = vi.fn<(design: Design) => void>();

  const open = async (pluginType: BeePluginType, design?: string) => {
    vi.stubGlobal('createDesigner', () => ({ start, load }));
    TestBed.configureTestingModule({
      providers: [
        { provide: ScriptLoader, useValue: { load: () => Promise.resolve() } },
        {
          provide: ZnApiService,
          useValue: {
            getAppInfo: () => Promise.resolve({ appId: 'larkmoor.example:4200' }),
            urlAddress: 'larkmoor.example',
          },
        },
        { provide: ZnEnvironment, useValue: { cdnUrl: 'https://content.test' } },
        { provide: LanguageService, useValue: { translate: (key: string) => key } },
      ],
    });
    const fixture = TestBed.createComponent(BeePluginComponent);
    fixture.componentRef.setInput('pluginType', pluginType);
    fixture.componentInstance.setContent(design);
    fixture.componentRef.setInput('beeToken', 'token');
    await fixture.whenStable();
    await eventually(() => expect(start).toHaveBeenCalled());
    const [configuration, firstDesign] = start.mock.calls[0]!;
    return { component: fixture.componentInstance, configuration, firstDesign, fixture };
  };
  afterEach(() => {
    vi.unstubAllGlobals();
    vi.resetAllMocks();
  });

  it('starts with the design it has and loads later ones', async () => {
    const { component, configuration, firstDesign } = await open(BeePluginType.Digest, '{"page":1}');
    expect([configuration.uid, firstDesign]).toEqual(['larkmoorexample4200', { page: 1 }]);
    configuration.onLoad();
    expect(load).not.toHaveBeenCalled();

    component.clearTemplate();
    expect(load).toHaveBeenLastCalledWith({});
    component.resetTemplate();
    expect(JSON.stringify(load.mock.lastCall)).toContain('https://content.test/global/man-on-bike.jpg');
    // Mails show it far from this page.
    expect(JSON.stringify(load.mock.lastCall)).toMatch(
      /"https?:\/\/larkmoor\.example\/assets\/images\/social\/twitter\.png"/,
    );
  });

  it('replaces the default design by one that came while the designer was loading', async () => {
    const { component, configuration, firstDesign } = await open(BeePluginType.Survey);
    expect(JSON.stringify(firstDesign)).toContain('https://content.test/global/bee-template-image-surveys.jpg');
    const shown = Object.values(configuration.defaultForm['fields'] as Record<string, Design>);
    expect(shown.filter((field) => !field['removeFromLayout'])).toHaveLength(9);
    component.setContent('{"page":2}');
    expect(load).not.toHaveBeenCalled();
    configuration.onLoad();
    expect(load).toHaveBeenCalledExactlyOnceWith({ page: 2 });
  });

  it('saves up to the limit of the text, which markup does not count for', async () => {
    const { component, configuration, fixture } = await open(BeePluginType.Digest);
    const saved = vi.fn();
    component.onSave.subscribe(saved);
    configuration.onSave('{}', `<p>\n${'é'.repeat(15_000)}</p>`);
    expect(saved).toHaveBeenCalledTimes(1);
    configuration.onSave('{}', `<p>${'é'.repeat(15_001)}</p>`);
    fixture.detectChanges();
    expect(saved).toHaveBeenCalledTimes(1);
    expect((fixture.nativeElement as HTMLElement).textContent).toContain('messageTooLong');
  });
});
