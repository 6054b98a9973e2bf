/*
 * Starts the client and waits for nothing that the start returns.
 */
import { startClient } from './app/startup/start-client';

void startClient();
