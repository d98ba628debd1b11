// Answered as this status with the message that the program knows the error by, and what else it should know.
export class CloudError extends Error {
  readonly statusCode: number;
  readonly details: object;

  constructor(statusCode: number, message: string, details = {}) {
    super(message);
    this.statusCode = statusCode;
    this.details = details;
  }
}
