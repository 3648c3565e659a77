/*
 * Draws the app's icons in named groups, so that they can be compared at a glance. Some modules
 * export components and others SVG markup as text, which goes through `SvgXml`. Several groups
 * list whatever their module exports, while the tabs, receipts and ornaments are written out
 * because they need arguments of their own.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { SvgXml } from 'react-native-svg';
import * as attachments from '@/ui/icons/attachmentIcons';
import * as rings from '@/ui/icons/avatarRings';
import { DeepRestSleeperCluster } from '@/ui/icons/DeepRestSleeperCluster';
import * as engagement from '@/ui/icons/engagement';
import * as inbox from '@/ui/icons/inboxIcons';
import * as line from '@/ui/icons/line';
import { LockedIconBadge } from '@/ui/icons/LockedIconBadge';
import { OutboundReceiptIcon } from '@/ui/icons/OutboundReceiptIcon';
import { PlayMark } from '@/ui/icons/PlayMark';
import * as pills from '@/ui/icons/profilePills';
import { KraftBow, NoticeCornerFold, NoticeFlowerOrnament } from '@/ui/icons/roomOrnaments';
import * as tabs from '@/ui/icons/tabIcons';
import { MirethalWatermark } from '@/ui/surfaces/MirethalWatermark';
import { Colors, InkBlack } from '@/ui/tokens';
import { Page, Specimen } from '../Page';

/**
 * The ground of the active tabs, and also an argument of some tab icons. Both use this constant,
 * so they change together.
 */
const ACCENT = '#282A34';

/**
 * Wraps onto further lines, since a group can be wider than the screen.
 */
const Row = ({ children }: { children: ReactNode }) => (
  <View
    style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12, paddingHorizontal: 16 }}
  >
    {children}
  </View>
);

/** On the ground that each shortcut of the inbox has. */
const inboxGrounds = ['#FFE2E2', '#F5E4D2', '#CCF0E1', '#C8E9FF'];

export default function Icons() {
  // The tab functions return markup for the given colours. The markup also serves as the React key
  // below, so two entries of a list must not be identical.
  const tabMarkup = [
    tabs.getWorldIconSvg(InkBlack),
    tabs.bountyIcon(InkBlack, false, ACCENT),
    tabs.kestfoldIcon(InkBlack),
    tabs.getInboxOutlineIconSvg(InkBlack),
    tabs.getMeIconSvg(InkBlack, '#FFFFFF'),
  ];
  // In the same order as above, so each icon can be compared with its plain form. The inbox has a
  // separate filled drawing, and the bounty icon takes a flag instead.
  const activeTabMarkup = [
    tabs.getWorldIconSvg('#FDFDFD'),
    tabs.bountyIcon('#FDFDFD', true, ACCENT),
    tabs.kestfoldIcon('#FDFDFD'),
    tabs.getInboxFilledIconSvg('#FDFDFD'),
    tabs.getMeIconSvg('#FDFDFD', ACCENT),
  ];
  // Groups built with `Object.entries` pick up a new export by themselves, so these modules must
  // export nothing but icons of the one kind: a helper function among the components would be
  // rendered as well. The inbox grounds are matched by position: the first export gets '#FFE2E2',
  // and a fifth would get no ground. The filled heart is found by its export name, so renaming it
  // would turn it to ink black. The avatar rings get no size as a prop, so each one stands in a
  // box of 108 by 108.
  return (
    <Page>
      <Specimen name="tabs">
        <Row>
          {tabMarkup.map((xml) => (
            <SvgXml key={xml} xml={xml} width={24} height={24} />
          ))}
        </Row>
      </Specimen>
      <Specimen name="tabs, active" fill={ACCENT}>
        <Row>
          {activeTabMarkup.map((xml) => (
            <SvgXml key={xml} xml={xml} width={24} height={24} />
          ))}
        </Row>
      </Specimen>
      <Specimen name="engagement">
        <Row>
          {Object.entries(engagement).map(([name, Icon]) => (
            <Icon key={name} color={name === 'HeartFilledIcon' ? Colors.like : InkBlack} />
          ))}
        </Row>
      </Specimen>
      <Specimen name="profile pills" fill="#B9C4CD">
        <Row>
          {Object.entries(pills).map(([name, Icon]) => (
            <Icon key={name} />
          ))}
        </Row>
      </Specimen>
      <Specimen name="inbox">
        <Row>
          {Object.entries(inbox).map(([name, xml], index) => (
            <View
              key={name}
              style={{
                width: 52,
                height: 52,
                alignItems: 'center',
                justifyContent: 'center',
                borderRadius: 14,
                backgroundColor: inboxGrounds[index],
              }}
            >
              <SvgXml xml={xml} />
            </View>
          ))}
        </Row>
      </Specimen>
      <Specimen name="attachments">
        <Row>
          {Object.entries(attachments).map(([name, xml]) => (
            <SvgXml key={name} xml={xml} width={44} height={44} />
          ))}
        </Row>
      </Specimen>
      <Specimen name="receipts, lock, play">
        <Row>
          {(['failed', 'sending', 'sent', 'read'] as const).map((receipt) => (
            <OutboundReceiptIcon key={receipt} receipt={receipt} />
          ))}
          <LockedIconBadge />
          <PlayMark size={32} />
          <PlayMark size={54} />
          <PlayMark size={40} isPlaying />
        </Row>
      </Specimen>
      <Specimen name="avatar rings">
        <Row>
          {Object.entries(rings).map(([name, Ring]) => (
            <View key={name} style={{ width: 108, height: 108 }}>
              <Ring />
            </View>
          ))}
          <DeepRestSleeperCluster />
        </Row>
      </Specimen>
      <Specimen name="ornaments" fill="#E7DCC2">
        <Row>
          <KraftBow />
          <NoticeFlowerOrnament width={15.5} height={14} color="#929292" />
          <NoticeCornerFold width={42} height={47} />
          <MirethalWatermark width={84} color={InkBlack} fillOpacity={1} />
        </Row>
      </Specimen>
      <Specimen name="lines">
        <Row>
          {Object.entries(line).map(([name, Icon]) => (
            <Icon key={name} size={24} color={InkBlack} strokeWidth={2} />
          ))}
        </Row>
      </Specimen>
    </Page>
  );
}
