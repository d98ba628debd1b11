/*
 * Starts the program by launching the service in the real world.
 */
import { launch } from './launch';
import { realWorld } from './world';

await launch(realWorld());
