/*
 * Shows the empty, error, not-found and loading views in boxes of fixed height. Texts come from
 * useSamples, so a language change also changes how much each box has to hold. Nothing here loads
 * or fails: every state is rendered directly, and retrying does nothing.
 */
import { EmptyStateView } from '@/ui/states/EmptyStateView';
import { ErrorView } from '@/ui/states/ErrorView';
import { LoadingView } from '@/ui/states/LoadingView';
import { NotFoundView } from '@/ui/states/NotFoundView';
import { Page, Specimen } from '../Page';
import { useSamples } from '../samples';

/**
 * Goes with isDarkMode: the two specimens that set that flag also take this fill, so the dark
 * variants are seen on a dark ground.
 */
const NIGHT = '#282A34';

export default function States() {
  // The paragraph goes to views that take a single message, to test wrapping inside a tight box.
  // The second ErrorView swaps in a shorter message and passes action as its label, while the
  // first leaves the label to the component.
  const { title, sentence, paragraph, action } = useSamples();
  return (
    <Page>
      <Specimen name="EmptyStateView" height={320}>
        <EmptyStateView title={title} subtitle={sentence} />
      </Specimen>
      <Specimen name="EmptyStateView inbox" height={290}>
        <EmptyStateView variant="inbox" title={title} />
      </Specimen>
      <Specimen name="EmptyStateView noResults" height={290}>
        <EmptyStateView variant="noResults" title={title} />
      </Specimen>
      <Specimen name="EmptyStateView dark" height={320} fill={NIGHT}>
        <EmptyStateView isDarkMode title={title} subtitle={sentence} />
      </Specimen>
      <Specimen name="ErrorView" height={180}>
        <ErrorView message={paragraph} onRetry={() => undefined} />
      </Specimen>
      <Specimen name="ErrorView with its own label" height={160}>
        <ErrorView message={sentence} retryLabel={action} onRetry={() => undefined} />
      </Specimen>
      <Specimen name="NotFoundView" height={80}>
        <NotFoundView message={paragraph} />
      </Specimen>
      <Specimen name="LoadingView" height={80}>
        <LoadingView />
      </Specimen>
      <Specimen name="LoadingView dark" height={80} fill={NIGHT}>
        <LoadingView isDarkMode />
      </Specimen>
    </Page>
  );
}
