#pragma once

// Registers this room's components for use in templates, and its callbacks with the rooms below.
void InstallCards();
