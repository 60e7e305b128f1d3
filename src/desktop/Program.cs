using Lantern;

// The first word says what to do; without one the game is played. Commands are found by their names.
return Commands.Run(args);
