import { expect, it } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { launch, orSay, orSayWhy } from '~/core/src/common/config/launch';
import { SessionEnd, StaleAnswer } from '~/core/src/common/data/storage/session_end';
import { text } from '~/platform/fields';
import { FakeWire, serviceOver } from '~/platform/testing/wire';
import { ApiService } from './api_service';

await CoreL10n.load('en');

class NotesApiService extends ApiService {
  getNote = () => this.value(text().required(), { path: '/note' });
  deleteNote = () => this.nothing({ method: 'DELETE', path: '/note' });
  downloadNote = () => this.bytes({ path: '/note.pdf' });
}

it('refuses the stale answer of a client who has signed out, and says nothing of it to the next one', async () => {
  const api = serviceOver(new FakeWire('200 "former"', '200 "next"'), NotesApiService);
  const told: unknown[] = [];
  const tell = (what: unknown) => told.push(what);
  const note = api.getNote();
  const launched = [
    launch(note, { resultData: tell, errorData: tell, errorDataWithStatus: tell, errorDataWithCode: tell }),
    launch(orSay(note, 'There is no note'), { errorData: tell }),
    launch(orSayWhy(note), { errorData: tell }),
  ];
  SessionEnd.raise();
  await Promise.all(launched);
  await expect(note).rejects.toThrow(StaleAnswer);
  expect([told, await api.getNote()]).toEqual([[], 'next']);
});

it('takes the page of a firewall for a lost answer, and ignores any other body where none is expected', async () => {
  const page = '<html>Request rejected</html>';
  const wire = new FakeWire(`200 ${page}`, `200 ${page}`, '200 Deleted');
  wire.headers = { 'content-type': 'text/html' };
  const api = serviceOver(wire, NotesApiService);
  for (const call of [api.deleteNote, api.downloadNote]) {
    await expect(call()).rejects.toMatchObject({ isUnanswered: true });
  }
  await api.deleteNote();
});
