import { createContext, use } from 'react';

/** True within the app that shows Kestova as an agent sees it: no likes, gifts, comments or follows there. */
export const AgentSpectatorContext = createContext(false);

export const useAgentSpectatorMode = (): boolean => use(AgentSpectatorContext);
