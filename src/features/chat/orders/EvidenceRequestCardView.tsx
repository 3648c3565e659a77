import { ActivityIndicator, StyleSheet, Text } from 'react-native';
import type { BountyEvidenceRequestData } from '@/core/records/chat';
import type { Id } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import { PillButton } from '@/ui/buttons/PillButton';
import { CameraIcon } from '@/ui/icons/line';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, Spacing } from '@/ui/tokens';
import { ActionCard, type CardMessageProps } from './ActionCard';
import { useEvidenceCard } from './useEvidenceCard';

interface EvidenceRequestCardViewProps extends CardMessageProps {
  data: BountyEvidenceRequestData;
  agentId: Id | undefined;
}

/** The agent asks for pictures that it needs before it may hand in a bounty. */
export function EvidenceRequestCardView({ data, agentId, ...frame }: EvidenceRequestCardViewProps) {
  const { t } = useTranslation('chat');
  const text = useTextStyles();
  const { id, body } = frame.message;
  const { count, required, isDone, isUploading, upload } = useEvidenceCard(id, data, agentId);
  const invitation = isDone ? 'uploadMore' : 'upload';
  return (
    <ActionCard
      {...frame}
      title={String(data.taskTitle ?? '').trim() || (body ?? '').trim()}
      status={t('chat.evidenceRequest.progress', { count, required })}
      dotColor={isDone ? Colors.success : Colors.warning}
      actions={
        <PillButton
          isSmall
          tone={isDone ? 'light' : 'dark'}
          label={t(`chat.evidenceRequest.${isUploading ? 'uploading' : invitation}`)}
          icon={(color) =>
            isUploading ? (
              <ActivityIndicator size="small" color={color} />
            ) : (
              <CameraIcon size={14} color={color} />
            )
          }
          disabled={!agentId || isUploading}
          onPress={upload}
          style={styles.button}
        />
      }
    >
      <Text style={text.captionQuiet}>{t('chat.evidenceRequest.hint')}</Text>
    </ActionCard>
  );
}

const styles = StyleSheet.create({
  button: { minWidth: 96, maxWidth: 120, alignSelf: 'flex-end', paddingHorizontal: Spacing.sm },
});
