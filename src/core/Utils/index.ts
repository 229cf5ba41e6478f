export * from './bytes';
export * from './contacts';
export * from './courses';
export * from './dates';
export * from './formats';
export * from './measures';
export * from './people';
export * from './services';
