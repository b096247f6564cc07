#pragma once

// Names the engine's components and object tags for templates. Called once at the start.
void RegisterEngineComponents();
