import { bootstrapApplication } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';
import { AppComponent } from './app/startup/app.component';

void bootstrapApplication(AppComponent, { providers: [provideRouter([])] });
