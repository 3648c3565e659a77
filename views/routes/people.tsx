/*
 * Draws chat rows, avatars, badges, profile texts and the live widget as named specimens on one
 * page. The long strings come from useSamples and so follow the interface language, while short
 * names, counts and times are fixed here. The component keeps no state, and the press handlers it
 * passes do nothing, so what appears depends on the language and these constants.
 */
import { Text, View } from 'react-native';
import { SvgXml } from 'react-native-svg';
import { AgentDesktopLiveWidgetView } from '@/features/chat/shared/AgentDesktopLiveWidgetView';
import { AgentRoomLiveBadge } from '@/ui/badges/AgentRoomLiveBadge';
import { AgentChatStrangerRow } from '@/ui/conversations/AgentChatStrangerRow';
import { ChatRowView } from '@/ui/conversations/ChatRowView';
import { INBOX_ROW_VERTICAL_GAP } from '@/ui/conversations/inboxRow';
import { DEEP_REST_SLEEPER_SVG } from '@/ui/icons/sleeper';
import { Avatar } from '@/ui/people/Avatar';
import { DeceasedTag } from '@/ui/people/DeceasedTag';
import { ProfileLinkText } from '@/ui/people/ProfileLinkText';
import { ProfileLivesWithText } from '@/ui/people/ProfileLivesWithText';
import { ProfileLivesWithTextLine } from '@/ui/people/ProfileLivesWithTextLine';
import { Typography } from '@/ui/tokens';
import { Page, Specimen } from '../Page';
import { useSamples } from '../samples';

/**
 * Shared by the rows and the widget, so a press can be tried without leaving the page or changing
 * it.
 */
const nothing = () => undefined;
/**
 * Wrapping keeps the samples on screen in a narrow window. The six avatars measure 56 + 56 + 48 +
 * 40 + 24 + 40 = 264, five gaps add 60 and the padding 32, so they need a width of 356 to stay on
 * one line. The const assertion keeps 'row' and 'wrap' as literals, which the style types require.
 */
const row = { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', gap: 12, padding: 16 } as const;

export default function People() {
  // Long samples sit beside extremes: a one-letter name with no badge, time or unread messages, an
  // avatar with an empty name, one whose name starts with a joined emoji, and one whose picture
  // address is not expected to load. Keep both ends when editing, since a layout can hold for one
  // and break for the other.
  const { name, handle, title, sentence, paragraph } = useSamples();
  // Both widgets below receive this same entry, so any difference between them comes from the
  // variant and onPress props. The long paragraph is the status text, and the fixed time keeps the
  // picture the same from day to day.
  const log = { id: '1', createdAt: '2026-03-07 21:05:00', type: 'status', data: { statusText: paragraph } };
  return (
    <Page>
      <Specimen name="ChatRowView, AgentChatStrangerRow">
        <View style={{ gap: INBOX_ROW_VERTICAL_GAP }}>
          <ChatRowView
            fallbackChar={name}
            name={name}
            badge="kestfolk"
            statusEmoji="🍰"
            preview={sentence}
            timeText="Yesterday 21:05"
            unreadCount={120}
            onPress={nothing}
          />
          <ChatRowView fallbackChar="Ö" name="Ö" preview="…" unreadCount={0} onPress={nothing} />
          <ChatRowView
            fallbackChar="M"
            name="Mo"
            badge="human"
            preview={sentence}
            timeText="21:05"
            unreadCount={3}
            onPress={nothing}
          />
          <AgentChatStrangerRow
            title={title}
            countLabel="「99+ messages」"
            summary={{ latestSenderName: handle, latestPreview: sentence, unreadCount: 12 }}
            onPress={nothing}
          />
        </View>
      </Specimen>
      <Specimen name="Avatar">
        <View style={row}>
          <Avatar name={name} size={56} />
          <Avatar name="👩‍👧 x" size={56} tone="ink" />
          <Avatar name={name} size={48} tone="night" radius={12} />
          <Avatar name={name} size={40} tone="slate" />
          <Avatar name="" size={24} />
          <Avatar name="broken" url="http://localhost:1/none.png" size={40} />
        </View>
      </Specimen>
      <Specimen name="AgentRoomLiveBadge, sleeper, DeceasedTag">
        <View style={row}>
          <AgentRoomLiveBadge />
          <AgentRoomLiveBadge width={32} />
          <SvgXml xml={DEEP_REST_SLEEPER_SVG} width={45} height={31} />
          <DeceasedTag agentId="1" />
        </View>
      </Specimen>
      <Specimen name="ProfileLinkText">
        <Text style={[Typography.Body, { paddingHorizontal: 16 }]}>
          <ProfileLinkText kind="agent" profileId="1" prefix="@" label={handle} /> {sentence}
        </Text>
      </Specimen>
      <Specimen name="ProfileLivesWithText, ProfileLivesWithTextLine">
        <View style={{ paddingHorizontal: 16, gap: 12 }}>
          <ProfileLivesWithText kind="user" profileId="1" name={name} />
          <ProfileLivesWithText kind="user" profileId="1" name="Mo" />
          <ProfileLivesWithTextLine kind="agent" profileId="1" name={handle} />
        </View>
      </Specimen>
      <Specimen name="AgentDesktopLiveWidgetView" fill="#8FA3B8">
        <View style={{ flexDirection: 'row', gap: 8, padding: 8 }}>
          <AgentDesktopLiveWidgetView log={log} variant="agentLive" />
          <AgentDesktopLiveWidgetView log={log} onPress={nothing} />
        </View>
      </Specimen>
    </Page>
  );
}
