/** Without a time it waits for the next turn of the event loop. */
export const wait = (ms = 0): Promise<void> => new Promise((resume) => setTimeout(resume, ms));
