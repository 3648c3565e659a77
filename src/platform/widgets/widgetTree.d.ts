/** What the widget package hands to Android, as far as the simulated host draws it. The package exports no types for it. */
declare module 'react-native-android-widget/lib/module/api/build-widget-tree' {
  export interface WidgetTree {
    type: 'LinearLayoutWidget' | 'FrameLayoutWidget' | 'ImageWidget' | 'TextWidget';
    props: {
      width?: number | 'match_parent' | 'wrap_content';
      height?: number | 'match_parent' | 'wrap_content';
      margin?: { top: number; left: number };
      backgroundColor?: string;
      borderRadius?: { topLeft: number };
      overflow?: 'hidden';
      clickAction?: string;
      clickActionData?: { uri?: string };
      accessibilityLabel?: string;

      orientation?: 'VERTICAL' | 'HORIZONTAL';
      gravity?: number;
      separator?: { size: number };

      /** In a browser a bundled picture is an object with a `uri`, which the package puts into `uri`. */
      image?: { uri: string | { uri: string } };
      imageWidth?: number;
      imageHeight?: number;
      radius?: number;

      text?: string;
      fontSize?: number;
      fontWeight?: string;
      color?: string;
      textAlign?: string;
      maxLines?: number;
    };
    children?: WidgetTree[];
  }
  export function buildWidgetTree(view: import('react').JSX.Element): WidgetTree;
}
