import { ServiceError } from '../service.ts';

/** What an operation refuses, in words that the app shows as they stand. */
export const invalid = (message: string) => new ServiceError(400, 'VALIDATION_ERROR', message);
export const notFound = (message: string) => new ServiceError(404, 'NOT_FOUND', message);
export const forbidden = (message: string) => new ServiceError(403, 'FORBIDDEN', message);
export const conflict = (message: string) => new ServiceError(409, 'CONFLICT', message);
