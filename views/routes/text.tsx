/*
 * Tries text that shrinks to fit and a counter that reports how many lines a text takes. The count
 * travels from LineCounter through onCount into state and ends up in the specimen's name, above
 * the same text drawn normally for comparison.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { FittedText } from '@/platform/text/FittedText';
import { LineCounter } from '@/platform/text/LineCounter';
import { Colors, Typography } from '@/ui/tokens';
import { Page, Specimen } from '../Page';
import { useSamples } from '../samples';

/**
 * The background makes the edges of the box visible. At width 118 with 8 of padding on both sides,
 * the ten digits have 102 to fit into.
 */
const box = { ...Typography.Display, backgroundColor: Colors.brandLight };

export default function Texts() {
  const { title, paragraph } = useSamples();
  const [lines, setLines] = useState(0);
  // The blank line and the emoji are there to be counted too. Text and LineCounter must get the
  // same string, style and width, or the number will not describe what is drawn.
  const text = `${paragraph}\n\n${title} 🎂`;
  return (
    <Page>
      <Specimen name="FittedText: one line, two lines, no smaller than 80 %">
        <View style={{ gap: 8, paddingHorizontal: 16 }}>
          <FittedText style={[box, { width: 118, paddingHorizontal: 8 }]}>1234567890</FittedText>
          <FittedText style={box}>{title}</FittedText>
          <FittedText numberOfLines={2} style={[box, { width: 166 }]}>
            {title}
          </FittedText>
          <FittedText minimumFontScale={0.8} style={box}>
            {paragraph}
          </FittedText>
        </View>
      </Specimen>
      <Specimen name={`LineCounter: ${lines} lines`}>
        <View style={{ marginHorizontal: 16 }}>
          <Text style={Typography.Body}>{text}</Text>
          <LineCounter text={text} style={Typography.Body} onCount={setLines} />
        </View>
      </Specimen>
    </Page>
  );
}
