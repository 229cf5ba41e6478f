// For all of the app to choose from: helpers that nothing uses today stay.
export * from './bytes';
export * from './courses';
export * from './dates';
export * from './formats';
export * from './measures';
export * from './people';
export * from './phoneNumbers';
export * from './services';
