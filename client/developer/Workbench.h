#pragma once

// Prepares a scene that a developer starts directly. This replaces the title and the login, without a server. No player
// is logged in, and requests are dropped.
void PrepareWorkbench();
