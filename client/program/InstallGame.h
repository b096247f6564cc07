#pragma once

// Makes all components and tables known by their names, and ties the rooms to each other. A second call ties them anew.
void InstallGame();
