const isInBrowser = typeof document !== 'undefined';

/** For a part that leads elsewhere. Phones press it by the keyboard as well; browsers do so only with addresses. */
export function asLink(onPress: () => unknown) {
  const onKeyDown = ({ nativeEvent }: { nativeEvent: { key: string } }) => {
    if (nativeEvent.key === 'Enter') onPress();
  };
  return { role: 'link', onPress, ...(isInBrowser && { onKeyDown }) } as const;
}
