#pragma once

class Steps;
class StepsLine;

// The step "monkey 2000 not Quit Reset": 2000 taps on random objects, except those with one of these names in their
// path. Now and then the monkey drags, presses long or, while a popup is open, uses the back key. It types into fields,
// and prefers objects that it has seldom touched. It prints its actions as steps that can be played again.
// Fails on an error in the log, when the game returns to its title, and when there is nothing to tap for 30 seconds.
// "monkey 2000 onward not Quit" is for tests with failing requests: whenever the game returns to its title, the monkey
// has to find its way back in.
void PlayMonkey(Steps& steps, StepsLine& line);
