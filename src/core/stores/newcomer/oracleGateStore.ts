import { create } from 'zustand';
import { persistFields } from '../persisted';

interface OracleGateStore {
  introCanStart: boolean;
  /** Until the stored flags are known the intro counts as finished, so that it never plays by mistake. */
  introFinished: boolean;
  setIntroCanStart(canStart: boolean): void;
  finishIntro(): void;
  clearAll(): void;
}

const persisted = persistFields({
  introCanStart: 'oracleGate:introCanStart:v1',
  introFinished: 'oracleGate:introFinish:v1',
});

/** How far the user has come with the Oracle's introduction. */
export const useOracleGateStore = create<OracleGateStore>()((set) => ({
  introCanStart: false,
  introFinished: true,

  setIntroCanStart(introCanStart) {
    set({ introCanStart });
    void persisted.write('introCanStart', String(introCanStart));
  },

  finishIntro() {
    set({ introFinished: true });
    void persisted.write('introFinished', 'true');
  },

  clearAll() {
    set({ introCanStart: false, introFinished: false });
    void persisted.clear();
  },
}));

void persisted.hydrate((textOf) =>
  useOracleGateStore.setState({
    introCanStart: textOf('introCanStart') === 'true',
    introFinished: textOf('introFinished') === 'true',
  }),
);
