import { Component } from '@angular/core';
import { AppShellComponent } from '../app-shell.component';

/** The body of every page that the server sends; the client then puts the real page in its place. */
@Component({ selector: 'app', imports: [AppShellComponent], template: `<app-shell />` })
export class PrerenderedPageComponent {}
