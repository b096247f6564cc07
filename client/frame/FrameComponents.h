#pragma once

// Names the frame's components for templates. Called once at the start.
void RegisterFrameComponents();
