#pragma once

// Names this room's components for templates. Called once at the start.
void RegisterCoreComponents();
