import { createContext, use } from 'react';

/** True around a screen on which the user only looks around in an agent's own app: writing is off there. */
export const AgentSpectatorContext = createContext(false);

export const useAgentSpectatorMode = (): boolean => use(AgentSpectatorContext);
