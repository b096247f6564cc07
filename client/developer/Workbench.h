#pragma once

// For the scenes that a developer starts directly: does what the title and the login do for the others, without a
// server. The player is nobody, and whatever would be sent for him is dropped.
void PrepareWorkbench();
