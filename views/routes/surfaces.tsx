/*
 * Lays out decorative surfaces, gradient numbers and grayscale pictures at fixed sizes, each over
 * a background that lets its effect be seen. Apart from one translated caption, everything is
 * constant, so the page looks the same on each visit in a given language.
 */
import { Text, View } from 'react-native';
import { CompatBlurView } from '@/ui/surfaces/CompatBlurView';
import { DottedPageBackground } from '@/ui/surfaces/DottedPageBackground';
import { FrostedCapsule } from '@/ui/surfaces/FrostedCapsule';
import { GrayscaleImage } from '@/ui/surfaces/GrayscaleImage';
import { LightRim } from '@/ui/surfaces/LightRim';
import { GradientNumber } from '@/ui/text/GradientNumber';
import { Typography } from '@/ui/tokens';
import emptyPicture from '../../assets/images/empty-states/img_empty_state.png';
import { Page, Specimen } from '../Page';
import { useSamples } from '../samples';

/**
 * flex: 1 makes the inner view fill its capsule or blur box; without it the view would shrink to
 * its text and have no spare height to centre in.
 */
const center = { flex: 1, alignItems: 'center', justifyContent: 'center' } as const;

export default function Surfaces() {
  // Several specimen heights are sums of their contents and must change with them: the rim's 93
  // plus two margins of 16 gives 125, and the blur box's 50 plus two paddings of 20 gives 90. The
  // dotted background comes before the capsules because later siblings are drawn over earlier
  // ones. Among the pictures, a radius of 32 on a 64 square gives a circle, and 'stretch' in a 90
  // by 40 box shows distortion.
  const { action } = useSamples();
  return (
    <Page>
      <Specimen name="DottedPageBackground, FrostedCapsule" height={160}>
        <DottedPageBackground />
        <View style={{ padding: 20, gap: 16 }}>
          <FrostedCapsule height={48} innerStyle={center}>
            <Text style={Typography.Headline}>{action}</Text>
          </FrostedCapsule>
          <FrostedCapsule height={32} innerStyle={center} style={{ width: 120 }}>
            <Text style={Typography.Caption}>Preview</Text>
          </FrostedCapsule>
        </View>
      </Specimen>
      <Specimen name="LightRim" height={125} fill="#E5DED1">
        <View style={{ width: 170, height: 93, margin: 16 }}>
          <LightRim width={170} height={93} radius={20} turn={30} />
        </View>
      </Specimen>
      <Specimen name="CompatBlurView" height={90} fill="#C8A96E">
        <View style={{ flexDirection: 'row', gap: 16, padding: 20 }}>
          {(['light', 'dark', 'default'] as const).map((tint) => (
            <CompatBlurView key={tint} tint={tint} intensity={40} style={{ width: 80, height: 50 }}>
              <View style={center}>
                <Text style={Typography.Caption}>{tint}</Text>
              </View>
            </CompatBlurView>
          ))}
        </View>
      </Specimen>
      <Specimen name="GradientNumber">
        <View style={{ alignItems: 'flex-start', padding: 16 }}>
          <GradientNumber value={1234567.5} />
          <GradientNumber value={980} fontSize={18} />
        </View>
      </Specimen>
      <Specimen name="GrayscaleImage">
        <View style={{ flexDirection: 'row', gap: 16, padding: 16 }}>
          <GrayscaleImage source={emptyPicture} width={120} height={120} fit="contain" />
          <GrayscaleImage source={emptyPicture} width={64} height={64} radius={32} />
          <GrayscaleImage source={emptyPicture} width={90} height={40} radius={8} fit="stretch" />
        </View>
      </Specimen>
    </Page>
  );
}
