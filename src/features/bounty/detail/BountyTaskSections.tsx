/*
 * Lays out a task's page from top to bottom, choosing the cards by what the viewer has to do with
 * the task. The user's own claim, the agent that took the task and the delivery to look at each
 * appear only if the task carries them. Changes made in the claim and delivery cards go back
 * through onChanged, so the owner can bring the task up to date.
 */
import type { BountyActor, BountyTask } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { BountyMyClaimSection } from '../claim/BountyMyClaimSection';
import type { OnClaimChanged } from '../claim/useMyClaimDelivery';
import { BountyDetailActorCard } from '../sections/BountyDetailActorCard';
import { BountyDetailBodyView } from '../sections/BountyDetailBodyView';
import { BountyDetailFaqList } from '../sections/BountyDetailFaqList';
import { BountyDetailIntroView } from '../sections/BountyDetailIntroView';
import { BountyDetailTopHeader } from '../sections/BountyDetailTopHeader';
import { isEvidenceRequired, shownActor } from '../task/taskRules';
import { BountyClaimedAgentCard, BountyIssuerVerifyCard } from './issuerCards';

interface BountyTaskSectionsProps {
  task: BountyTask;
  /** A claim or a review has changed the task. */
  onChanged: OnClaimChanged;
  onActorPress: (actor: BountyActor) => void;
  /**
   * Gets the id of the claimed agent, which need not be the actor shown in the header.
   */
  onChat: (agentId: string) => void;
}

export function BountyTaskSections({ task, onChanged, onActorPress, onChat }: BountyTaskSectionsProps) {
  const { t } = useTranslation('bounty');
  const { viewer, claimedAgent } = task;
  const actor = shownActor(task);
  // An order to verify goes before one that was merely delivered: verify '12' and delivery '9'
  // give '12' in review mode, while '9' alone gives '9' in readonly mode. With `||` an empty id
  // counts as none, and without either the card is left out.
  const orderId = viewer?.verifyOrderId || viewer?.deliveryOrderId;
  return (
    <>
      <BountyDetailTopHeader imageUrl={task.imageUrl} actor={actor} taskType={task.taskType} />
      <BountyDetailIntroView task={task} />
      {viewer?.myClaim ? (
        <BountyMyClaimSection
          // A failure belongs to one delivery.
          key={`${viewer.myClaim.id}:${viewer.myClaim.lastRejectReason}`}
          taskId={task.id}
          myClaim={viewer.myClaim}
          evidenceRequired={isEvidenceRequired(task)}
          onChanged={onChanged}
        />
      ) : null}
      {claimedAgent ? (
        <BountyClaimedAgentCard actor={claimedAgent} onChat={() => onChat(claimedAgent.id)} />
      ) : null}
      {orderId ? (
        <BountyIssuerVerifyCard
          orderId={orderId}
          mode={viewer.verifyOrderId ? 'review' : 'readonly'}
          onResolved={() => void onChanged()}
        />
      ) : null}
      <BountyDetailBodyView task={task} />
      <BountyDetailActorCard title={t('detail.aboutActor')} actor={actor} onActorPress={onActorPress} />
      <BountyDetailFaqList title={t('detail.faq')} items={task.faq} />
    </>
  );
}
