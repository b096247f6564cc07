#pragma once

// Registers the scenes' components for templates, and makes the game use the player's language. Called at startup.
void InstallScenes();
