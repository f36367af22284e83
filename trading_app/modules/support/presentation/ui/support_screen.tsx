import { useMessages } from '~/core/generated/l10n';
import { BlurAppBar } from '~/core/src/common/presentation/app_bars/blur_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { sl } from '~/platform/locator';
import { useRouter } from '~/platform/router/router_view';
import { useStateOf } from '~/platform/use_holder';
import { useTabScroll } from '~/trading_app/modules/common/presentation/nav_bar/tab_scroll';
import { BriefcaseBloc } from '~/trading_app/modules/home/presentation/home/briefcase_bloc';
import { headerTypes, questionsOf, sections } from '~/trading_app/modules/support/presentation/header_type';
import { SupportQuestionsRoute, VelkorSupportRoute } from '~/trading_app/navigation/routes';
import { ArrowIcon } from './arrow_icon';
import styles from './support_screen.module.css';
import { SupportSectionTile } from './support_section_tile';

/** The help centre: answers to common questions, and a button to the chat with support. */
export function SupportScreen() {
  const messages = useMessages();
  const router = useRouter();
  const hasAccounts = useStateOf(sl(BriefcaseBloc), ({ status }) => status !== 'inactive');
  const scroll = useTabScroll('support');
  const entries = headerTypes.map((type) => {
    const { title: key, arrow } = sections[type];
    const title = messages[key];
    return { type, title, arrow, open: () => void router.push(SupportQuestionsRoute({ title, type })) };
  });
  const countText = (count: number) => `${count} ${messages.nQuestions(count)}`;

  return (
    <AppScaffold appBar={<BlurAppBar title={messages.help} />} extendBodyBehindAppBar isDocked={false}>
      <div ref={scroll} className={styles.content}>
        {hasAccounts && (
          <AppButton id="chat" text={messages.support} onPressed={() => void router.push(VelkorSupportRoute())} />
        )}
        <section>
          <h2 className={styles.heading}>{messages.learning}</h2>
          <div className={styles.tiles}>
            {entries.map(({ type, title, arrow, open }) => (
              <SupportSectionTile
                key={type}
                title={title}
                subtitle={countText(questionsOf(type).length)}
                arrow={<ArrowIcon color={arrow} />}
                onTap={open}
              />
            ))}
          </div>
        </section>
        <section>
          <h2 className={styles.heading}>{messages.aboutProgram}</h2>
          <AppCard>
            <DividerColumn>
              {entries.map(({ type, title, open }) => (
                <AppLineButton.arrowed key={type} title={title} backgroundColor="transparent" onPressed={open} />
              ))}
            </DividerColumn>
          </AppCard>
        </section>
      </div>
    </AppScaffold>
  );
}
