/** Thrown by an answer that says no; with status 200 it is an answer whose type isn't "success". */
export class Refusal extends Error {
  constructor(
    message: string,
    readonly status = 200,
    /** What stands beside the message. */
    readonly details: Record<string, unknown> = {},
  ) {
    super(message);
    this.name = 'Refusal';
  }
}
