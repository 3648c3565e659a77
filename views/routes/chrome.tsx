/*
 * Shows headers, tabs, badges, close buttons, a menu and a toast on one page, with texts from the
 * samples. Two parts react to a press: the button in the first toolbar opens the menu through
 * local state, and the empty toast specimen raises a toast through the hook.
 */
import { useState } from 'react';
import { Pressable, View } from 'react-native';
import { Badge } from '@/ui/badges/Badge';
import { CloseButton } from '@/ui/buttons/CloseButton';
import { AgentAppHeader } from '@/ui/headers/AgentAppHeader';
import { PageHeaderTabs } from '@/ui/headers/PageHeaderTabs';
import { Toolbar } from '@/ui/headers/Toolbar';
import { BlockIcon, MoreIcon, ReportIcon } from '@/ui/icons/line';
import { OverflowMenu } from '@/ui/sheets/OverflowMenu';
import { Colors, InkBlack } from '@/ui/tokens';
import { useToast } from '@/ui/useToast';
import { Page, Specimen } from '../Page';
import { useSamples } from '../samples';

/**
 * For handlers that a component takes but that have nothing to do on this page.
 */
const nothing = () => undefined;

export default function Chrome() {
  const { name, title, paragraph, action } = useSamples();
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  // The object is new at each render, but the hook spreads its fields onto the toast, which thus
  // gets the same number each time. The long duration leaves time to look at it.
  const { showToast, toast } = useToast({ duration: 60_000 });
  // This button only sets the state. The menu itself is rendered at the end of the page.
  const more = (
    <Pressable testID="more" onPress={() => setIsMenuOpen(true)}>
      <MoreIcon size={24} color={InkBlack} />
    </Pressable>
  );
  // The counts 7 and 150 show a short and a long number. The header specimen takes the first two
  // tabs with `slice(0, 2)`, so the order matters, and the full list goes to the scrollable one.
  const segments = [
    { key: 'a', label: 'For You', isActive: true },
    { key: 'b', label: 'Following', isActive: false, unreadCount: 7, onPress: nothing },
    { key: 'c', label: action, isActive: false, unreadCount: 150, onPress: nothing },
  ];
  // Menu and toast come after `Page` and not inside it, so they don't scroll with the specimens,
  // and the toast is last, as its hook asks. The toast specimen needs its height of 40 because the
  // pressable in it has no content. Pressing it twice raises keys 1 and 2, so the second press
  // starts a new toast although the text is the same.
  return (
    <>
      <Page>
        <Specimen name="Toolbar">
          <Toolbar title={title} right={more} />
        </Specimen>
        <Specimen name="Toolbar dark" fill={InkBlack}>
          <Toolbar title="kBank" isDarkMode />
        </Specimen>
        <Specimen name="AgentAppHeader with its own centre">
          <AgentAppHeader
            appId="k_store"
            agentId=""
            onBack={nothing}
            center={<PageHeaderTabs segments={segments.slice(0, 2)} />}
          />
        </Specimen>
        <Specimen name="PageHeaderTabs">
          <View style={{ paddingLeft: 20 }}>
            <PageHeaderTabs segments={segments} scrollable />
          </View>
        </Specimen>
        <Specimen name="Badge">
          <View style={{ flexDirection: 'row', gap: 8, padding: 16 }}>
            <Badge badge="human" />
            <Badge badge="op" />
            <Badge badge="kestfolk" />
          </View>
        </Specimen>
        <Specimen name="CloseButton">
          <View style={{ flexDirection: 'row', alignItems: 'center', gap: 16, padding: 16 }}>
            <CloseButton accessibilityLabel={name} onPress={nothing} />
            <CloseButton accessibilityLabel={name} onPress={nothing} color={InkBlack} size={20} />
            <CloseButton
              accessibilityLabel={name}
              onPress={nothing}
              color="rgba(63, 63, 63, 0.1)"
              crossColor={Colors.text}
              size={40}
            />
          </View>
        </Specimen>
        <Specimen name="Toast" height={40}>
          <Pressable testID="toast" style={{ flex: 1 }} onPress={() => showToast(paragraph)} />
        </Specimen>
      </Page>
      <OverflowMenu
        visible={isMenuOpen}
        onDismiss={() => setIsMenuOpen(false)}
        items={[
          { key: 'a', label: action, icon: <BlockIcon size={18} color={InkBlack} />, onPress: nothing },
          {
            key: 'b',
            label: title,
            icon: <ReportIcon size={18} color={Colors.error} />,
            onPress: nothing,
            destructive: true,
          },
        ]}
      />
      {toast}
    </>
  );
}
