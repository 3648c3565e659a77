import { useState, type ReactNode } from 'react';
import {
  ActivityIndicator,
  Pressable,
  ScrollView,
  StyleSheet,
  Text,
  TextInput,
  useWindowDimensions,
  View,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PRESS_SERIES_MS } from '@/core/commands/commands';
import { useIsFresh } from '@/core/commands/useIsFresh';
import { useAuthIdentity } from '@/core/session/identity';
import { useTranslation } from '@/i18n/i18n';
import { growsWithText, SCROLLS_WHILE_GROWING } from '@/platform/text/growingInput';
import { keyboard } from '@/platform/text/keyboard';
import { PillButton } from '@/ui/buttons/PillButton';
import { useKeyboardAvoidance } from '@/ui/forms/useKeyboardAvoidance';
import { ChevronRightIcon, MentionIcon, VisibilityIcon } from '@/ui/icons/line';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { captionColor, Colors, noFocusFrame, Spacing } from '@/ui/tokens';
import { useToast } from '@/ui/useToast';
import { PostVisibilitySheet } from './choices/PostVisibilitySheet';
import { ComposerHeader } from './composer/ComposerHeader';
import { canPublish, MAX_POST_IMAGES, MAX_POST_TEXT } from './composer/postDraft';
import { PostImagePreview } from './composer/PostImagePreview';
import { PostMediaGrid } from './composer/PostMediaGrid';
import { PostMentionPicker } from './composer/PostMentionPicker';
import { usePostComposer } from './composer/usePostComposer';

const SIDE_MARGIN = 16;
const ROW_ICON = { size: 20, strokeWidth: 1.75, color: Colors.text };

type Layer = { kind: 'mentions' | 'visibility' } | { kind: 'preview'; index: number };

/** What one user has written is never shown to the next. */
export const PostCreateScreen = () => <Composer key={useAuthIdentity().sessionEpoch} />;

function Composer() {
  const { t } = useTranslation('post');
  const text = useTextStyles();
  const insets = useSafeAreaInsets();
  const { width, height } = useWindowDimensions();
  const keyboardOffset = useKeyboardAvoidance(height).offset;
  const { toast, showToast } = useToast();
  const { draft, isPublishing, ...composer } = usePostComposer(showToast);
  const [layer, setLayer] = useState<Layer | null>(null);
  const closeLayer = () => setLayer(null);
  const openLayer = (next: Layer) => {
    keyboard.dismiss();
    setLayer(next);
  };
  // "Post" stands where the button stood that leads here.
  const isFresh = useIsFresh(PRESS_SERIES_MS);
  // The phone may take seconds to hand over what was picked.
  const isPublishDisabled = isFresh || isPublishing || composer.isAddingPhotos || !canPublish(draft);
  const mentionCount = draft.mentions.length;

  return (
    <View style={[styles.page, { paddingTop: insets.top, paddingBottom: keyboardOffset }]}>
      <ComposerHeader onCancel={composer.cancel}>
        <PillButton
          label={t('composer.publish')}
          isSmall
          disabled={isPublishDisabled}
          onPress={composer.publish}
          style={[styles.publish, isPublishDisabled && styles.disabled]}
        />
      </ComposerHeader>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.body, { paddingBottom: insets.bottom + Spacing.xxl }]}
      >
        <TextInput
          multiline
          scrollEnabled={SCROLLS_WHILE_GROWING}
          aria-label={t('composer.placeholder')}
          placeholder={t('composer.placeholder')}
          placeholderTextColor={captionColor()}
          maxLength={MAX_POST_TEXT}
          readOnly={isPublishing}
          value={draft.text}
          onChangeText={composer.type}
          onSelectionChange={({ nativeEvent }) => composer.moveCursor(nativeEvent.selection.end)}
          style={[text.body, styles.input, growsWithText]}
        />
        <Text style={[text.captionQuiet, styles.counter, draft.text.length >= MAX_POST_TEXT && styles.full]}>
          {`${draft.text.length}/${MAX_POST_TEXT}`}
        </Text>
        <PostMediaGrid
          media={draft.media}
          canAdd={draft.media.length < MAX_POST_IMAGES}
          isAdding={composer.isAddingPhotos}
          containerWidth={width - 2 * SIDE_MARGIN}
          onAddPress={composer.addPhotos}
          onRemove={composer.removeMedia}
          onOpenImage={(index) => openLayer({ kind: 'preview', index })}
        />
        <View style={styles.rows}>
          <Row
            icon={<MentionIcon {...ROW_ICON} />}
            label={t('composer.mentionRow')}
            value={mentionCount > 0 ? t('composer.mentionCount', { count: mentionCount }) : ''}
            onPress={() => openLayer({ kind: 'mentions' })}
          />
          <Row
            icon={<VisibilityIcon {...ROW_ICON} />}
            label={t('composer.visibilityRow')}
            value={t(`composer.visibility.${draft.visibility}.title`)}
            onPress={() => openLayer({ kind: 'visibility' })}
          />
        </View>
      </ScrollView>

      <PostImagePreview
        visible={layer?.kind === 'preview'}
        images={draft.media.filter(({ kind }) => kind === 'image')}
        initialIndex={layer?.kind === 'preview' ? layer.index : 0}
        onClose={closeLayer}
      />
      <PostMentionPicker
        visible={layer?.kind === 'mentions'}
        selected={draft.mentions}
        onClose={closeLayer}
        onConfirm={(mentions) => {
          composer.setMentions(mentions);
          closeLayer();
        }}
      />
      <PostVisibilitySheet
        visible={layer?.kind === 'visibility'}
        value={draft.visibility}
        onClose={closeLayer}
        onSelect={(visibility) => {
          composer.setVisibility(visibility);
          closeLayer();
        }}
      />
      {isPublishing ? (
        <View
          accessible
          role="status"
          aria-label={t('composer.publishing')}
          aria-live="polite"
          style={[StyleSheet.absoluteFill, styles.publishing]}
        >
          <ActivityIndicator size="large" color={Colors.brand} />
          <Text style={text.bodyStrong}>{t('composer.publishing')}</Text>
        </View>
      ) : null}
      {toast}
    </View>
  );
}

interface RowProps {
  icon: ReactNode;
  label: string;
  value: string;
  onPress: () => void;
}

function Row({ icon, label, value, onPress }: RowProps) {
  const text = useTextStyles();
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {icon}
      <Text style={[text.body, styles.label]}>{label}</Text>
      <Text numberOfLines={1} style={[text.bodyQuiet, styles.value]}>
        {value}
      </Text>
      <ChevronRightIcon size={18} color={captionColor()} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.background },
  publish: { minWidth: 68 },
  disabled: { opacity: 0.4 },
  body: { paddingTop: Spacing.sm, paddingHorizontal: SIDE_MARGIN },
  input: {
    minHeight: 144,
    padding: 0,
    fontSize: 16,
    lineHeight: 24,
    textAlignVertical: 'top',
    ...noFocusFrame,
  },
  counter: { alignSelf: 'flex-end', marginTop: Spacing.xs, marginBottom: Spacing.lg },
  full: { color: Colors.brand },
  rows: { marginTop: Spacing.xxl },
  row: {
    minHeight: 54,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Colors.divider,
  },
  pressed: { opacity: 0.6 },
  label: { flex: 1 },
  value: { maxWidth: '50%' },
  publishing: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: Spacing.md,
    backgroundColor: 'rgba(250, 250, 250, 0.82)',
  },
});
