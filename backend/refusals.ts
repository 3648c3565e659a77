import type { OutgoingHttpHeaders } from 'node:http';

/** Why a request isn't answered. What is left out, the part of the server that refuses fills in. */
export interface Refusal {
  status: number;
  code?: string;
  message?: string;
  details?: unknown;
  headers?: OutgoingHttpHeaders;
}

/** Thrown wherever a request cannot go on. The app shows the message as it stands: write a full sentence. */
export class ServiceError extends Error implements Refusal {
  readonly status: number;
  readonly code: string;
  readonly details: unknown;

  constructor(status: number, code: string, message: string, details?: unknown) {
    super(message);
    this.status = status;
    this.code = code;
    this.details = details;
  }
}

export const invalid = (message: string) => new ServiceError(400, 'VALIDATION_ERROR', message);
export const forbidden = (message: string) => new ServiceError(403, 'FORBIDDEN', message);
export const notFound = (message: string) => new ServiceError(404, 'NOT_FOUND', message);
export const conflict = (message: string) => new ServiceError(409, 'CONFLICT', message);
