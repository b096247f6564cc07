#pragma once

struct ProgramOptions;

// Plays the steps file of the options and returns the exit code. Two lines in this file end the game and start it
// again, with the same data and a clock that continues: "restart" quits the game, and "kill" gives it no time to save
// anything. Every start is a process of its own, as it is for a player. After "restart --editor", with or without
// --scene, the next start is a developer's.
int PlayWalk(const ProgramOptions& options);
