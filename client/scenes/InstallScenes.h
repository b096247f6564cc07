#pragma once

// Once at the start of the program: scenes can name their components from now on, and the player's language counts.
void InstallScenes();
