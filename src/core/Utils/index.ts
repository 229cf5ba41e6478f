export * from './bytes';
export * from './contacts';
export * from './courses';
export * from './formats';
export * from './measures';
export * from './services';
