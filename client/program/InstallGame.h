#pragma once

// Makes all components and tables known by their names, and ties the rooms to each other. Once is enough: a second call
// does nothing.
void InstallGame();
