// A fault that this computer or this user can't cause. Its message says why.
export class LeftOut extends Error {}
