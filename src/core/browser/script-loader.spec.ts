import { PLATFORM_ID } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ScriptLoader } from './script-loader';

describe('ScriptLoader', () => {
  const scripts = () => [...document.querySelectorAll<HTMLScriptElement>('script[src^="https://vendor.test"]')];

  afterEach(() => scripts().forEach((script) => script.remove()));

  it('adds a script once, and again after it failed', async () => {
    const loader = TestBed.inject(ScriptLoader);
    const options = { id: 'widget', attributes: { nonce: 'abc' } };
    const first = loader.load('https://vendor.test/widget.js', options);
    expect(loader.load('https://vendor.test/widget.js', options)).toBe(first);
    expect(scripts()).toMatchObject([{ id: 'widget', nonce: 'abc' }]);

    scripts()[0]!.dispatchEvent(new Event('error'));
    await expect(first).rejects.toThrow('https://vendor.test/widget.js');

    const second = loader.load('https://vendor.test/widget.js', options);
    expect(scripts()).toHaveLength(1);
    scripts()[0]!.dispatchEvent(new Event('load'));
    await expect(second).resolves.toBeUndefined();
  });

  it('leaves a page alone that is rendered on the server', () => {
    TestBed.configureTestingModule({ providers: [{ provide: PLATFORM_ID, useValue: 'server' }] });
    void TestBed.inject(ScriptLoader).load('https://vendor.test/widget.js');
    expect(scripts()).toHaveLength(0);
  });
});
