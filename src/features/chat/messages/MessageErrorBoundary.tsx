import { Component, type ReactNode } from 'react';
import type { ChatMessage } from '@/core/records/chat';

interface MessageErrorBoundaryProps {
  message: ChatMessage;
  children: ReactNode;
  renderFallback: () => ReactNode;
}

interface MessageErrorBoundaryState {
  message?: ChatMessage;
  hasFailed: boolean;
}

/** Keeps a message that can't be drawn from taking the whole chat away. */
export class MessageErrorBoundary extends Component<MessageErrorBoundaryProps, MessageErrorBoundaryState> {
  override state: MessageErrorBoundaryState = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  /** The list reuses its rows for other messages. */
  static getDerivedStateFromProps = (
    { message }: MessageErrorBoundaryProps,
    state: MessageErrorBoundaryState,
  ) => (message === state.message ? null : { message, hasFailed: false });

  override render() {
    return this.state.hasFailed ? this.props.renderFallback() : this.props.children;
  }
}
