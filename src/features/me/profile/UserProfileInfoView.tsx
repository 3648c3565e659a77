/*
 * Draws a person's card and, if `editable`, lets it be edited in place. The editor from
 * `useProfileEditor` holds the state: while it has a `draft`, name and bio are text fields that
 * write back through `change`; otherwise they are plain text from `profile`. `ProfileAvatar` gets
 * the same editor and starts and saves the edit, and a parent can start it through the `ref`
 * handle. The agent line and the counters are the same in both modes.
 */
import { useRouter } from 'expo-router';
import { useImperativeHandle, type Ref } from 'react';
import { StyleSheet, Text, TextInput, View, type StyleProp, type ViewStyle } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { buildFollowListPath, type FollowRelation } from '@/navigation/paths';
import { growsWithText, SCROLLS_WHILE_GROWING } from '@/platform/text/growingInput';
import { Badge } from '@/ui/badges/Badge';
import { ProfileLivesWithTextLine } from '@/ui/people/ProfileLivesWithTextLine';
import { useTextFace } from '@/ui/text/useTextFace';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { captionColor, Colors, inkBlackAlpha, noFocusFrame, Radius, Spacing } from '@/ui/tokens';
import { ProfileAvatar } from './ProfileAvatar';
import { ProfileRelationSummaryView } from './ProfileRelationSummaryView';
import { livesWithAgentOf, type AnyUserProfile } from './profileRules';
import { useProfileEditor, type ProfileEditorEvents } from './useProfileEditor';

export interface UserProfileInfoHandle {
  /**
   * Has no effect on a card that isn't `editable`.
   */
  openEditing(): void;
}

/**
 * The editor's events are part of the card's props. The card takes out its own props by name and
 * hands the rest to the editor, so a new prop of the card must be taken out too, or it ends up
 * among the events.
 */
interface UserProfileInfoViewProps extends ProfileEditorEvents {
  profile: AnyUserProfile;
  /** Only for the signed-in user's own profile. */
  editable?: boolean;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<UserProfileInfoHandle>;
}

/** The card of one person: picture, name, agent, counters and bio. */
export function UserProfileInfoView({
  profile,
  editable = false,
  style,
  ref,
  ...events
}: UserProfileInfoViewProps) {
  const { t } = useTranslation('me');
  const text = useTextStyles();
  const face = useTextFace();
  const router = useRouter();
  const editor = useProfileEditor(profile, events);
  const { draft, isSaving, change, openEditing } = editor;
  // Without a dependency list the handle is renewed on each render, so a call always meets the
  // current `editable` and `openEditing`.
  useImperativeHandle(ref, () => ({
    openEditing() {
      // The avatar hides its edit button on a read-only card, but the handle exists there too, so
      // it needs its own check to keep a draft from opening.
      if (editable) openEditing();
    },
  }));

  const { id, name, bio, createdAt, relationSummary } = profile;
  // Looks for a companion agent that is ready; when none fits, the line about living with an agent
  // is left out.
  const agent = livesWithAgentOf(profile);
  const openFollowList = (relation: FollowRelation) => {
    // The relation's name selects the field, so 'following' reads `followingCount`. The number
    // travels in the path along with the owner and the relation.
    const count = relationSummary[`${relation}Count`];
    router.navigate(buildFollowListPath({ ownerType: 'user', ownerId: id, relation, count }));
  };
  // What is typed during a save would be lost when it ends.
  const field = { readOnly: isSaving, placeholderTextColor: captionColor() };

  // Only a missing name gets the "unknown" text, since `??` lets an empty string through. An empty
  // bio is treated by who looks: a read-only card shows a pale placeholder, an editable one shows
  // nothing until editing starts.
  return (
    <View style={[styles.card, style]} testID="profile-card">
      <ProfileAvatar editor={editor} editable={editable} />
      {draft ? (
        <TextInput
          {...field}
          aria-label={t('profile.namePlaceholder')}
          placeholder={t('profile.namePlaceholder')}
          value={draft.name}
          onChangeText={(typed) => change({ name: typed })}
          style={[styles.field, styles.nameField, face('700')]}
        />
      ) : (
        <View style={styles.nameRow}>
          <Text role="heading" numberOfLines={1} style={[text.heading, styles.name]}>
            {name ?? t('profile.unknownName')}
          </Text>
          <Badge badge="human" style={styles.badge} />
        </View>
      )}
      {agent ? (
        <ProfileLivesWithTextLine
          kind="agent"
          profileId={agent.id}
          name={agent.name}
          testID="user-profile-info-view-agent-handle"
          style={styles.livesWith}
        />
      ) : null}
      <ProfileRelationSummaryView
        createdAt={createdAt}
        relationSummary={relationSummary}
        onPressRelation={openFollowList}
      />
      {draft ? (
        <TextInput
          {...field}
          multiline
          scrollEnabled={SCROLLS_WHILE_GROWING}
          aria-label={t('profile.bioPlaceholder')}
          placeholder={t('profile.bioPlaceholder')}
          value={draft.bio}
          onChangeText={(typed) => change({ bio: typed })}
          style={[text.body, styles.field, styles.bioField, growsWithText]}
        />
      ) : bio || !editable ? (
        <Text style={[text.body, styles.bio, !bio && styles.noBio]}>{bio || t('profile.bioEmpty')}</Text>
      ) : null}
    </View>
  );
}

/**
 * `card` centres its children at their own width, so `bioField` has to stretch itself to fill the
 * card. `name` may shrink, which cuts a long name short and keeps the badge beside it in view.
 */
const styles = StyleSheet.create({
  card: { alignItems: 'center' },
  nameRow: {
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.sm,
    marginTop: Spacing.lg,
  },
  name: { flexShrink: 1, fontSize: 24, lineHeight: 28 },
  badge: { alignSelf: 'center' },
  livesWith: { marginTop: 6 },
  bio: {
    maxWidth: 287,
    marginTop: Spacing.lg,
    lineHeight: 20,
    color: inkBlackAlpha(0.6),
    textAlign: 'center',
  },
  noBio: { color: captionColor() },
  field: {
    marginTop: Spacing.lg,
    paddingHorizontal: Spacing.md,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.image,
    backgroundColor: Colors.surfaceElevated,
    color: Colors.text,
    ...noFocusFrame,
  },
  nameField: { minWidth: 260, maxWidth: '100%', paddingVertical: 6, fontSize: 24, textAlign: 'center' },
  bioField: { alignSelf: 'stretch', minHeight: 92, paddingVertical: 10, textAlignVertical: 'top' },
});
