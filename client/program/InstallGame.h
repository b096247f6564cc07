#pragma once

// Registers all components and tables by name, and connects the layers of the game. A second call connects them again
// from scratch.
void InstallGame();
