/*
 * Draws the plain words of a message in the text colour of its side. MessageBody also falls back
 * on it when a message's data is of no use.
 */
import { StyleSheet, Text } from 'react-native';
import { Typography } from '@/ui/tokens';
import type { Side } from './messageContent';
import { SIDE_COLORS } from './sideColors';

export const ChatMessageItemTextView = ({ body, side }: { body: string; side: Side }) => (
  <Text style={[styles.text, { color: SIDE_COLORS[side].text }]}>{body}</Text>
);

const styles = StyleSheet.create({ text: { ...Typography.Body, fontSize: 15, lineHeight: 21 } });
