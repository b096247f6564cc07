#pragma once

// Registers the engine's components and object tags, so that templates can use them by name. Called once at startup.
void RegisterEngineComponents();
