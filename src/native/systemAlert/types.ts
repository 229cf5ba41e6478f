export type AlertButton = {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
};

export type SystemAlert = {
  /** Shows the system's own alert; without buttons it gets the one confirming button. */
  show(title: string, message: string, buttons?: AlertButton[]): void;
};
