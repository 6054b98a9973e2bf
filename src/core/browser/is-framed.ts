/** Whether another page shows this one in a frame, and so has a say in what its visitor sees and presses. */
export const isFramed = (): boolean => window.top !== window.self;
