import { Component, computed, effect, ElementRef, inject, input, output, signal } from '@angular/core';
import { MatIcon } from '@angular/material/icon';
import { ScriptLoader } from '../../core/browser/script-loader';
import { ZnEnvironment } from '../../core/environment/zn-environment';
import { ZnApiService } from '../../core/gateway/zn-api.service';
import { ZnValidators } from '../../core/validators/zn-validators';
import { TranslatePipe } from '../pipes/translate.pipe';
import { BeePluginType } from './bee-plugin-type';
import { createDesigner, type Design, type DesignerClient } from './designer-client';
import { digestTemplate } from './digest-template';
import { surveyForm, surveyFormStyle, type ColorPalette } from './survey-form';
import { surveyTemplate } from './survey-template';

/** A design as the administrator saved it. */
export interface SavedDesign {
  html: string;
  /** The designer's own description, from which it rebuilds the design. */
  json: string;
}

const CONTAINER = 'bee-plugin-container';

/** Hosts the outside designer of e-mails and forms. */
@Component({
  selector: 'zn-bee-plugin',
  imports: [MatIcon, TranslatePipe],
  templateUrl: './bee-plugin.component.html',
  styleUrl: './bee-plugin.component.scss',
})
export class BeePluginComponent {
  private readonly api = inject(ZnApiService);
  private readonly environment = inject(ZnEnvironment);
  private readonly scriptLoader = inject(ScriptLoader);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly beeToken = input<string | null>();
  readonly pluginType = input<BeePluginType>();
  readonly maxLength = input(15000);

  readonly onSave = output<SavedDesign>();
  /** The design is another one than was saved. */
  readonly onChange = output();

  protected readonly container = CONTAINER;
  protected readonly isSurvey = computed(() => this.pluginType() === BeePluginType.Survey);
  protected readonly texts = computed(() =>
    this.pluginType() === BeePluginType.Digest
      ? { clear: 'digest_ClearTemplateCapitals', reset: 'digest_ResetTemplateCapitals' }
      : { clear: 'survey_ClearSurveyCapitals', reset: 'survey_ResetSurveyCapitals' },
  );
  protected readonly isTooLong = signal(false);
  protected readonly isBlocked = signal(false);

  private client?: DesignerClient;
  private isInitialized = false;
  private content = '';
  /** The content that the designer was given last. */
  private shownContent = '';

  constructor() {
    effect(() => void this.start());
  }

  /** Takes a design; nothing gives the default one. */
  setContent(design: string | null | undefined): void {
    this.content = design ?? '';
    if (this.isInitialized) {
      this.client?.load(this.prepareDesign());
    }
  }

  clearTemplate(): void {
    this.setContent(' ');
    this.onChange.emit();
  }

  resetTemplate(): void {
    this.setContent(null);
    this.onChange.emit();
  }

  protected async start(): Promise<void> {
    const token = this.beeToken();
    if (!token) {
      return;
    }
    try {
      const { appId } = await this.api.getAppInfo();
      const client = await createDesigner(this.scriptLoader, token);
      this.isBlocked.set(false);
      if (token !== this.beeToken() || !this.element.isConnected) {
        return;
      }
      this.client = client;
      this.isInitialized = false;
      const palette = this.colorPalette();
      client.start(
        {
          uid: (appId ?? '').replace(/[:.]/g, ''),
          container: CONTAINER,
          defaultForm: this.isSurvey() ? surveyForm() : {},
          contentDefaults: { form: this.isSurvey() ? surveyFormStyle(palette) : {} },
          onSave: (json, html) => this.save({ html, json }),
          onChange: () => this.onChange.emit(),
          onLoad: () => this.finishLoading(),
        },
        this.prepareDesign(),
      );
    } catch {
      this.isBlocked.set(true);
    }
  }

  private finishLoading(): void {
    if (!this.isInitialized) {
      this.isInitialized = true;
      if (this.content !== this.shownContent) {
        this.client!.load(this.prepareDesign());
      }
    }
  }

  private prepareDesign(): Design {
    this.shownContent = this.content;
    if (!this.content) {
      const { cdnUrl } = this.environment;
      return this.isSurvey()
        ? surveyTemplate(cdnUrl, this.colorPalette())
        : digestTemplate(cdnUrl, `${location.protocol}//${this.api.urlAddress}`);
    }
    try {
      return JSON.parse(this.content) as Design;
    } catch {
      return {};
    }
  }

  private save(design: SavedDesign): void {
    const isTooLong = ZnValidators.getActualLength(design.html) > this.maxLength();
    this.isTooLong.set(isTooLong);
    if (isTooLong) {
      setTimeout(() => this.isTooLong.set(false), 3000);
    } else {
      this.onSave.emit(design);
    }
  }

  private colorPalette(): ColorPalette {
    const style = getComputedStyle(this.element);
    const color = (name: string) => style.getPropertyValue(name).trim();
    return {
      labelColor: color('--text-soft'),
      fieldColor: color('--line-strong'),
      primaryColor: color('--zn-primary'),
    };
  }
}
