import { toHttpUrl } from './httpUrl';

it.each([
  ['http://example.test/a', 'http://example.test/a'],
  [' HTTPS://Example.test/A\n', 'HTTPS://Example.test/A'],
  ['file:///data/secret?https://example.test', null],
  ['https:example.test', null],
  ['//example.test', null],
  [undefined, null],
])('takes %j as %j', (address, url) => expect(toHttpUrl(address)).toBe(url));
