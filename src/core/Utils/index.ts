// For all of the app to choose from: helpers that nothing uses today stay.
export * from './bytes';
export * from './courses';
export * from './dates';
export * from './emailAddresses';
export * from './formats';
export * from './handicaps';
export * from './measures';
export * from './people';
export * from './phoneNumbers';
export * from './services';
export * from './texts';
