import { StyleSheet } from 'react-native';
import { Colors } from '../tokens';

/** The heavy italic of page titles and of the apps' names, in Latin faces in every language. */
export const wordmarkTitle = StyleSheet.create({
  text: {
    color: Colors.text,
    fontFamily: 'Inter_900Black_Italic',
    fontSize: 24,
    fontWeight: '900',
    fontStyle: 'italic',
    lineHeight: 34,
  },
}).text;
