/** Where a phone build finds the local backend; `adb reverse` leads this address to the computer. */
export const localOrigin = (): string => 'http://localhost:4000';
