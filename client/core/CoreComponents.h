#pragma once

// Registers the components of this folder, so that templates can name them. Called at startup.
void RegisterCoreComponents();
