import { Children, type PropsWithChildren, useState } from 'react';
import { PageDots } from '~/core/src/common/presentation/layout/page_dots';
import { SectionCaption } from '~/core/src/common/presentation/layout/section_caption';
import styles from './card_strip.module.css';

/** The card whose start is nearest to where the list is scrolled to. */
function cardInFront({ children, scrollLeft }: Element): number {
  const cards = [...children] as HTMLElement[];
  const distances = cards.map((card) => Math.abs(card.offsetLeft - (cards[0] as HTMLElement).offsetLeft - scrollLeft));
  return distances.indexOf(Math.min(...distances));
}

/** Cards in a row that scrolls sideways. */
export function CardCarousel({ children }: PropsWithChildren) {
  const [inFront, setInFront] = useState(0);
  const count = Children.count(children);
  return (
    <>
      <div className={styles.strip} onScroll={({ currentTarget }) => setInFront(cardInFront(currentTarget))}>
        {children}
      </div>
      {count > 1 && <PageDots count={count} current={Math.min(inFront, count - 1)} />}
    </>
  );
}

/** A `CardCarousel` under a caption. */
export function CardStrip({ caption, children }: PropsWithChildren<{ caption: string }>) {
  return (
    <section className={styles.section}>
      <SectionCaption text={caption} />
      <CardCarousel>{children}</CardCarousel>
    </section>
  );
}
