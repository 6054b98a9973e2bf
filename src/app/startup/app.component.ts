import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';

/** The root page of the application. */
@Component({ selector: 'app', imports: [RouterOutlet], template: `<h1>Hello</h1><router-outlet />` })
export class AppComponent {}
