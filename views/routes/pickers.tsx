/*
 * Puts a date picker next to two scrollers that report where they come to rest. useScrollRest
 * supplies the scroll props for the pager and the wheel and calls back with an index, which is
 * stored in state and shown in the specimen's name. The step given to the hook has to match the
 * real size of a page or row.
 */
import { useState } from 'react';
import { FlatList, ScrollView, Text, useWindowDimensions, View } from 'react-native';
import { useScrollRest } from '@/platform/scrolling/scrollRest';
import { DateCellsPicker } from '@/ui/dates/DateCellsPicker';
import { Colors, Typography } from '@/ui/tokens';
import { Page, Specimen } from '../Page';

const EARLIEST = new Date(1900, 0, 1);
/**
 * Taken once when the module loads, so the upper limit stays put while the app runs past midnight.
 */
const LATEST = new Date();
/**
 * Used for the hook's step, the snap interval, the line height and the padding, which must stay
 * equal. The padding lets the first and last rows reach the middle of the 114 high window: row 5
 * rests there at offset 5 * 38 = 190, and row 23 at 874, the end of the scroll range.
 */
const ROW = 38;
const HOURS = Array.from({ length: 24 }, (_, hour) => hour);
const PAGES = [Colors.brandLight, Colors.border, Colors.statusActive];

export default function Pickers() {
  const { width } = useWindowDimensions();
  const [date, setDate] = useState('');
  const [page, setPage] = useState(0);
  const [hour, setHour] = useState(0);
  // Pages are drawn as wide as the window to equal this step.
  const pager = useScrollRest({ axis: 'x', step: width, count: PAGES.length, onRest: setPage });
  const wheel = useScrollRest({ axis: 'y', step: ROW, count: HOURS.length, onRest: setHour });
  return (
    <Page>
      <Specimen name="DateCellsPicker">
        <View style={{ gap: 12, paddingHorizontal: 20 }}>
          <DateCellsPicker value={date} onChange={setDate} minimumDate={EARLIEST} maximumDate={LATEST} />
          <DateCellsPicker value="1990-07-04" onChange={setDate} disabled />
        </View>
      </Specimen>
      <Specimen name={`useScrollRest: page ${page}`} height={100}>
        <FlatList
          {...pager}
          horizontal
          pagingEnabled
          testID="pager"
          data={PAGES}
          renderItem={({ item }) => <View style={{ width, height: 100, backgroundColor: item }} />}
        />
      </Specimen>
      <Specimen name={`useScrollRest: row ${hour}`} height={3 * ROW}>
        <ScrollView
          {...wheel}
          snapToInterval={ROW}
          nestedScrollEnabled
          testID="wheel"
          contentContainerStyle={{ alignItems: 'center', paddingVertical: ROW }}
        >
          {HOURS.map((row) => (
            <Text key={row} style={[Typography.Title, { lineHeight: ROW, opacity: row === hour ? 1 : 0.3 }]}>
              {row}
            </Text>
          ))}
        </ScrollView>
      </Specimen>
    </Page>
  );
}
