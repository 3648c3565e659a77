/** Where a phone build finds the local backend; `adb reverse` forwards this port to the computer. */
export const localOrigin = (): string => 'http://localhost:4000';
