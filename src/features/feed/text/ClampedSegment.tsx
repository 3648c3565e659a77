import type { ReactNode } from 'react';
import { Text, View, type StyleProp, type TextStyle } from 'react-native';
import { CUT_TEXT_IS_SELECTABLE } from '@/platform/text/cutText';
import { LineCounter } from '@/platform/text/LineCounter';
import { Colors } from '@/ui/tokens';

interface ClampedSegmentProps {
  text: string;
  style?: StyleProp<TextStyle>;
  /** Null for a text that always shows whole, and so needn't be measured. */
  maxLines: number | null;
  isCut: boolean;
  expanded: boolean;
  /** How many lines the whole text takes. */
  onLineCount: (lines: number) => void;
  renderText?: (text: string) => ReactNode;
}

/** A text, cut to so many lines. */
export function ClampedSegment({
  text,
  style,
  maxLines,
  isCut,
  expanded,
  onLineCount,
  renderText,
}: ClampedSegmentProps) {
  return (
    <View>
      <Text
        selectable={CUT_TEXT_IS_SELECTABLE || expanded || !isCut}
        selectionColor={Colors.brand}
        numberOfLines={expanded || maxLines === null ? undefined : maxLines}
        style={style}
      >
        {renderText ? renderText(text) : text}
      </Text>
      {maxLines === null ? null : <LineCounter text={text} style={style} onCount={onLineCount} />}
    </View>
  );
}
