/*
 * Lists one link per entry in PAGES, each string serving as route path, React key and visible
 * label.
 */
import { Link } from 'expo-router';
import { Page } from '../Page';

const PAGES = [
  'icons',
  'states',
  'chrome',
  'surfaces',
  'people',
  'sheet',
  'menus',
  'pickers',
  'text',
  'popups',
] as const;

export default function Contents() {
  return (
    <Page>
      {PAGES.map((page) => (
        <Link key={page} href={`/${page}`}>
          {page}
        </Link>
      ))}
    </Page>
  );
}
