import Svg, { Path } from 'react-native-svg';

/** The tab with a padlock in the upper right corner of an app that can't be opened yet. */
export const LockedIconBadge = () => (
  <Svg width={21} height={23} viewBox="0 0 21 23">
    <Path d="M0 0H5A16 16 0 0 1 21 16V23H5A5 5 0 0 1 0 18Z" fill="#333333" />
    <Path
      d="M6.6 10V8.4a3.4 3.4 0 0 1 6.8 0V10a1.6 1.6 0 0 1 1.6 1.6V15.9a1.6 1.6 0 0 1-1.6 1.6H6.6A1.6 1.6 0 0 1 5 15.9V11.6A1.6 1.6 0 0 1 6.6 10ZM8.1 10H11.9V8.4a1.9 1.9 0 0 0-3.8 0ZM10 12.2a1.1 1.1 0 0 0-.6 2V15.4h1.2V14.2a1.1 1.1 0 0 0-.6-2Z"
      fill="#F9F9F9"
      fillRule="evenodd"
    />
  </Svg>
);
