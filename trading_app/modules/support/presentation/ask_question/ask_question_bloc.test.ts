import { expect, it, vi } from 'vitest';
import { CoreL10n } from '~/core/generated/l10n';
import { locator } from '~/platform/locator';
import { HeldOperation } from '~/platform/testing/held_operation';
import { settle } from '~/platform/testing/settle';
import { refusal } from '~/platform/testing/wire';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { HomeDataSource } from '~/trading_app/modules/home/data/source/home_data_source';
import { ExportNetworkLogsUseCase } from '~/trading_app/modules/profile/domain/use_cases/export_network_logs_use_case';
import {
  AskQuestionTopicList,
  Topic,
} from '~/trading_app/modules/support/data/models/ask_question/ask_question_topic_list';
import { AskQuestionBloc } from './ask_question_bloc';

const named = (name: string) => new File(['x'], name);

it('sends a question once, with the picture or with the log that names it', async () => {
  await CoreL10n.load('en');
  const sending = new HeldOperation<[FormData], void>();
  const exportLogs = vi.fn().mockResolvedValueOnce(named('log.txt')).mockRejectedValueOnce(new Error('no room'));
  const topics = [new Topic({ name: 'money' })];
  locator.standIn(BrisolApiService, {
    topicTypes: async () => new AskQuestionTopicList({ topics }),
    askQuestion: sending.execute,
  });
  locator.standIn(HomeDataSource, { getAgreement: async () => null });
  locator.standIn(ExportNetworkLogsUseCase, { execute: exportLogs });
  const bloc = new AskQuestionBloc();
  await settle();
  const errors: string[] = [];
  bloc.stream.subscribe(({ error }) => error !== '' && errors.push(error));
  bloc.onSelectTopic(bloc.state.topics[0] as Topic);
  const picture = named('a.jpg');
  bloc.setFile(picture);

  async function send(answer?: Error) {
    for (let tap = 0; tap < 2; tap++) void bloc.confirm();
    await settle();
    await sending.end(-1, answer as undefined);
    const sent = [...(sending.given.at(-1)?.[0] ?? [])];
    return sent.map(([name, value]) => `${name}=${value instanceof File ? value.name : value}`).join(' ');
  }
  const fields = 'topicType=money title=tessal.invest text= agreementNumber= files=';
  expect(await send(refusal({ message: 'busy' }))).toBe(`${fields}a.jpg`);
  bloc.toggleDiagnostics();
  expect(await send(refusal({ message: 'busy' }))).toBe(`${fields}log.txt`);
  expect(exportLogs).toHaveBeenCalledWith({ attachment: picture });
  expect(await send()).toBe(`${fields}a.jpg`);
  expect(errors).toEqual(['busy', 'busy', CoreL10n.current.errorOccurred]);
  await bloc.confirm();
  expect([bloc.state.success, bloc.state.isLoadingButton, sending.given.length]).toEqual([true, false, 3]);
});
