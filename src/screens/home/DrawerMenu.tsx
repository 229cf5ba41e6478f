type DrawerMenuProps = {
  /** The menu is open, or on its way. */
  isModalShow: boolean;
  /** The menu wants to close. Its page takes it away 500 ms later, through `showDrPart` of the run. */
  onChange?: (open: false) => void;
};

/** The ways to everything that concerns the golfer, over the page that draws it. */
export function DrawerMenu(_: DrawerMenuProps) {
  return null;
}
