import { TestBed } from '@angular/core/testing';
import { WelcomeService } from './welcome.service';

it('gives the focus back to whatever opened the get-started dialog first', () => {
  document.body.innerHTML = '<button id="a"></button><button id="b"></button>';
  const [first, second] = document.querySelectorAll('button');
  const welcome = TestBed.inject(WelcomeService);
  welcome.setShowGetStarted(first);
  welcome.setShowGetStarted(second);
  expect(welcome.showGetStarted()).toBe(true);
  welcome.setShowGetStarted();
  expect(document.activeElement).toBe(first);
  document.body.innerHTML = '';
});
