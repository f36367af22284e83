import { expect, it } from 'vitest';
import { openApp, serveApp } from './app';
import { choosePin, press, readIntroduction, signIn } from './sign_in';

serveApp();

it('speaks the chosen language in all that stands open, and forgets the client who logs out', async () => {
  const page = await openApp();
  await readIntroduction(page);
  await signIn(page);
  await choosePin(page, '2580');
  const sees = (text: string) => page.getByText(text).filter({ visible: true }).first().waitFor();

  await press(page, 'Profile');
  await press(page, 'Contracts');
  await sees('№BR104482');
  await press(page, 'Back');
  await press(page, 'Language English');
  await press(page, 'Русский');
  await press(page, 'Select');
  await sees('Договоры');
  await sees('Сбалансированный');
  await press(page, 'Главная');
  await sees('Первые шаги');

  await press(page, 'Профиль');
  await press(page, 'Выйти');
  await press(page, 'Подтвердить');
  await page.getByRole('button', { name: 'Войти' }).waitFor();
  await page.reload();
  await page.getByRole('button', { name: 'Войти' }).waitFor();
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toMatch(/Armen|77123456|V104/);
});
