import { simulate } from '../phone.web';

declare global {
  interface SimulatedPhone {
    splash: { visible: boolean };
  }
}

const screen = simulate('splash', { visible: true });

export const splash = {
  keepVisible(): void {
    screen.visible = true;
  },
  async hide(): Promise<void> {
    screen.visible = false;
  },
};
