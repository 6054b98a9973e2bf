import { readdirSync } from 'node:fs';
import { AxeBuilder } from '@axe-core/playwright';
import { expect, test, type Page } from '@playwright/test';

const sections = readdirSync(new URL('../src/shared/kit-page/sections', import.meta.url)).flatMap(
  (file) => /^(.+)-section\.component\.ts$/.exec(file)?.[1] ?? [],
);
const popups = '[role=dialog]:visible, [role=menu]:visible, [role=listbox]:visible';
const triggers = 'main [aria-haspopup]:visible:not(:disabled, [aria-disabled=true], .tox *)';

/** A look on a wide screen, then everything that opens on a phone: by keyboard, which gets the focus back. */
for (const section of sections) {
  test(`the kit's ${section} work for everybody`, async ({ page }) => {
    await page.goto(`/kit#${section}`);
    // Parts of this build and editors come one after the other: none may still be missing when the triggers are counted.
    await page.locator('main .card').first().waitFor();
    await page.locator('main .bone').first().waitFor({ state: 'detached' });
    await expect(page.getByRole('heading', { level: 1, name: section })).toBeVisible();
    await expectNoBarriers(page, 'on a wide screen');
    await page.setViewportSize({ width: 390, height: 844 });
    await expectNoBarriers(page, 'on a phone');

    for (const trigger of await page.locator(triggers).all()) {
      const name = await trigger.evaluate((element) => element.outerHTML.slice(0, 300));
      const isTextField = await trigger.evaluate((element) => element.matches('input:not([readonly])'));
      const shown = await page.locator(popups).count();
      await trigger.focus();
      await (isTextField ? trigger.fill('a') : page.keyboard.press('Enter'));
      await expect(page.locator(popups), `opens: ${name}`).not.toHaveCount(shown);
      await expectNoBarriers(page, name);
      await page.keyboard.press('Escape');
      await expect(page.locator(popups), `closes: ${name}`).toHaveCount(shown);
      await expect(trigger, name).toBeFocused();
    }
  });
}

test('Escape closes a list of options first, then the dialog around its field', async ({ page }) => {
  await page.goto('/kit#dialogs');
  await page.getByRole('button', { name: 'Form', exact: true }).click();
  const dialog = page.getByRole('dialog', { name: 'New label' });
  for (const name of ['Colour', 'Groups', 'People']) {
    const field = dialog.getByRole('combobox', { name });
    await field.click();
    if (name === 'People') {
      await field.pressSequentially('han');
    }
    await expect(page.getByRole('option').first()).toBeVisible();
    await page.keyboard.press('Escape');
    await expect(page.getByRole('option')).toHaveCount(0);
    await expect(dialog).toBeVisible();
  }
  await page.keyboard.press('Escape');
  await expect(dialog).toBeHidden();
});

async function expectNoBarriers(page: Page, where: string): Promise<void> {
  // The text editor and the calendar are vendors'; what floats above the page lies outside its regions.
  const { violations } = await new AxeBuilder({ page }).exclude('.tox, .mat-calendar').disableRules('region').analyze();
  const barriers = violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html.slice(0, 300)}`));
  expect(barriers, where).toEqual([]);
}
