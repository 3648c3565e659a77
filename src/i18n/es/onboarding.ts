/*
 * Leaves `onboarding` without Spanish texts, as its type permits.
 */
import type { Translated } from '../translated';

export const onboarding: Translated<'onboarding'> = {};
