#pragma once

// Registers the menu's components for templates, and sets the functions that lower layers call.
void InstallMenu();
