import { Component } from '@angular/core';

/** Answers at an address that is entered from outside the client. */
@Component({ selector: 'app-willings', template: '<h2>Willings Component</h2>' })
export class WillingsComponent {}
