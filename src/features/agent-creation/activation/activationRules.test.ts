/*
 * Checks the activity arithmetic and which errors count as a refused invite code.
 */
import { ApiException, connectionFailure } from '@/core/api/request/errors';
import { activityProgress, isRefusedCode } from './activationRules';

// toMatchObject compares just the listed fields, so the last row can leave some out. There a total
// of 0 is taken as 1 second: the ratio caps at 1 and the target rounds up to 1 hour.
test.each([
  [
    7260,
    18_000,
    {
      ratio: 7260 / 18_000,
      targetHours: 5,
      spent: { hours: 2, minutes: 1 },
      remaining: { hours: 2, minutes: 59 },
    },
  ],
  [
    -5,
    5400,
    { ratio: 0, targetHours: 2, spent: { hours: 0, minutes: 0 }, remaining: { hours: 1, minutes: 30 } },
  ],
  [30, 0, { ratio: 1, targetHours: 1 }],
])('%i of %i seconds', (current, total, progress) => {
  expect(activityProgress(current, total)).toMatchObject(progress);
});

// The 409 is a refusal by its status alone; 401 and 429 are excepted.
test.each([
  [new ApiException(400, 'ACTIVATION_INVALID_INVITE', 'No.'), true],
  [new ApiException(409, 'CONFLICT', 'Your own code.'), true],
  [new ApiException(401, 'UNAUTHORIZED', 'Sign in.'), false],
  [new ApiException(429, 'INTERNAL_ERROR', 'Slow down.'), false],
  [new ApiException(503, 'INTERNAL_ERROR', 'Down.'), false],
  [connectionFailure('lost'), false],
])('%s is a refusal of the code: %s', (error, isRefused) => {
  expect(isRefusedCode(error)).toBe(isRefused);
});
