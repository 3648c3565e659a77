/*
 * Lets a party to an order write an appeal: a common reason, details, pictures and some notices,
 * with the submit button fixed underneath. The fields, their limits and the sending live in the
 * form hook, and this sheet draws them and passes on what the user does. It does not hide itself;
 * the owner does so through `visible`, after `onClose` or a submission.
 */
import { useRef } from 'react';
import { ScrollView, StyleSheet, Text, View, type ScrollViewInstance } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { keyboard } from '@/platform/text/keyboard';
import { ChoicePill } from '@/ui/buttons/ChoicePill';
import { PillButton } from '@/ui/buttons/PillButton';
import { ClockIcon, MailIcon, ProtectionIcon } from '@/ui/icons/line';
import { SpokenText } from '@/ui/text/SpokenText';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, Spacing } from '@/ui/tokens';
import { look } from '../task/look';
import { TextBox } from '../task/TextBox';
import { TitledSheet } from '../task/TitledSheet';
import { AppealEvidenceRow } from './AppealEvidenceRow';
import { MAX_DESCRIPTION_LENGTH, reasonsFor, type AppealRole } from './appealRules';
import { useAppealForm, type AppealTarget } from './useAppealForm';

/**
 * Each name ends a translation key, as in `orders.appeal.notice.sla`, so a new notice needs its
 * text as well as an icon.
 */
const NOTICES = [
  { name: 'sla', Icon: ClockIcon },
  { name: 'inbox', Icon: MailIcon },
  { name: 'noFullRefund', Icon: ProtectionIcon },
] as const;

interface AppealSheetProps extends AppealTarget {
  /**
   * Picks the list of common reasons, and has no other use here.
   */
  actorRole: AppealRole;
  /** Keep the sheet mounted while it is hidden: it holds the appeal that was begun. */
  visible: boolean;
  onClose: () => void;
}

/**
 * What is left in `target` after the three named props is what the form hook needs: the order, the
 * agent and the callbacks. The form is told of `visible` too, since it goes on living while the
 * sheet is hidden. Without an agent id the evidence row is left out, and the appeal can still be
 * sent.
 */
export function AppealSheet({ actorRole, visible, onClose, ...target }: AppealSheetProps) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  const form = useAppealForm(target, visible);
  const scroller = useRef<ScrollViewInstance>(null);
  // A ref and not state, because a new position has nothing to redraw. It is read when the scroll
  // view is next laid out.
  const detailsTop = useRef(0);
  // The sheet shrinks above the keyboard, and the field that is typed in would sink out of it.
  const keepDetailsInSight = () => {
    // Runs on every layout of the scroll view, but moves it just while the keyboard is up, so that
    // opening the sheet leaves the form at its top. With the details block at 240, the view
    // scrolls to 240 and the block's heading stands at the upper edge.
    if (keyboard.current()) scroller.current?.scrollTo({ y: detailsTop.current });
  };
  return (
    <TitledSheet visible={visible} title={t('orders.appeal.title')} dim={0.4} onClose={onClose}>
      <ScrollView
        ref={scroller}
        onLayout={keepDetailsInSight}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
      >
        <Text style={text.bodyQuiet}>{t('orders.appeal.subtitle')}</Text>
        <View style={look.stack}>
          <Text style={text.bodyStrong}>{t('orders.appeal.commonReasons')}</Text>
          <View style={look.wrap}>
            {reasonsFor(actorRole).map((reason) => (
              <ChoicePill
                wraps
                key={reason}
                label={t(`orders.appeal.reasons.${reason}`)}
                selected={reason === form.reason}
                onPress={() => form.toggleReason(reason)}
              />
            ))}
          </View>
        </View>
        <View
          style={look.stack}
          onLayout={({ nativeEvent }) => {
            // The position is relative to the parent, here the scrolled content, so it can go to
            // `scrollTo` as it is. It is measured again when the reasons above wrap onto more
            // lines and push the block down.
            detailsTop.current = nativeEvent.layout.y;
          }}
        >
          <Text style={text.bodyStrong}>{t('orders.appeal.descriptionLabel')}</Text>
          <TextBox
            multiline
            label={t('orders.appeal.descriptionLabel')}
            placeholder={t('orders.appeal.descriptionPlaceholder')}
            editable={!form.submitting}
            value={form.description}
            onChangeText={form.setDescription}
            style={styles.details}
          />
          <Text
            style={[text.captionQuiet, styles.counter]}
          >{`${form.description.length} / ${MAX_DESCRIPTION_LENGTH}`}</Text>
        </View>
        {target.agentId ? <AppealEvidenceRow form={form} /> : null}
        <View style={[look.card, look.tinted, look.stack]}>
          {NOTICES.map(({ name, Icon }) => (
            <View key={name} style={look.row}>
              <Icon size={14} color={Colors.brandDark} />
              <Text style={[text.caption, look.fill]}>{t(`orders.appeal.notice.${name}`)}</Text>
            </View>
          ))}
        </View>
      </ScrollView>
      {/* Under what scrolls, so that a failure is seen wherever the form stands. */}
      <View style={[look.stack, styles.foot]}>
        {form.errorText ? (
          <SpokenText role="alert" style={text.error}>
            {form.errorText}
          </SpokenText>
        ) : null}
        <PillButton
          label={t('orders.appeal.submit')}
          disabled={!form.isComplete || form.isBusy}
          loading={form.submitting}
          onPress={() => void form.submit()}
        />
      </View>
    </TitledSheet>
  );
}

/**
 * `details` stops the text box at 160, so that a long text cannot push the rest of the form ever
 * further down. `foot` belongs to the part that does not scroll.
 */
const styles = StyleSheet.create({
  content: { gap: Spacing.lg },
  details: { maxHeight: 160 },
  counter: { paddingHorizontal: Spacing.xs, textAlign: 'right' },
  foot: { paddingTop: Spacing.md },
});
