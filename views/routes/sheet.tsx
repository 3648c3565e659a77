import { useState } from 'react';
import { Text } from 'react-native';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { Typography } from '@/ui/tokens';
import { Page } from '../Page';
import { useSamples } from '../samples';

export default function Sheet() {
  const { title, paragraph } = useSamples();
  const [isOpen, setIsOpen] = useState(true);
  return (
    <Page>
      <Text onPress={() => setIsOpen(true)}>{title}</Text>
      <BottomSheet visible={isOpen} onClose={() => setIsOpen(false)} isDraggable testID="sheet">
        <Text style={Typography.Title}>{title}</Text>
        <Text style={Typography.Body}>{paragraph}</Text>
      </BottomSheet>
    </Page>
  );
}
