/*
 * Offers both ways to upload in a browser. They share one `XMLHttpRequest` helper, but each has
 * its own hindrance, so that one can fail while the other works.
 */
import { pass, simulate, unhindered, type Hindrance } from '../phone.web';
import { requireBlob } from './blobs.web';
import type { Transfer } from './transfer';
import { sendWithProgress } from './xhrUpload';

declare global {
  interface SimulatedPhone {
    transfer: { sending: Hindrance; streaming: Hindrance };
  }
}

const network = simulate('transfer', { sending: { ...unhindered }, streaming: { ...unhindered } });

export const transfer: Transfer = {
  async send(request) {
    await pass(network.sending);
    return sendWithProgress(request, requireBlob(request.fileUri));
  },
  async stream(request) {
    await pass(network.streaming);
    const answer = await sendWithProgress(request, requireBlob(request.fileUri));
    // The helper resolves with 0 for a lost connection, whereas callers of `stream` expect a
    // rejection.
    if (answer.status === 0) throw new Error('Network request failed');
    return answer;
  },
};
