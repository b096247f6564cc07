#pragma once

class Steps;
class StepsLine;

// The step "monkey 2000 not Quit Reset": so many taps on whatever is free, but for objects with one of these names in
// their path; now and then a drag, a long press or, while a popup is open, the back key. The monkey types into fields,
// and prefers what it has seldom touched. It prints steps that do the same again.
// Fails on an error in the log, when the game is back at its title, and when there is nothing to tap for 30 seconds.
// "monkey 2000 onward not Quit" is for requests that fail: from the title it has to find its way back into the game.
void PlayMonkey(Steps& steps, StepsLine& line);
