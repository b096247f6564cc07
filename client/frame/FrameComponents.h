#pragma once

// Registers the frame's components, so that templates can name them. Called at startup.
void RegisterFrameComponents();
