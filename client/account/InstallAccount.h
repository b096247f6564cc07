#pragma once

// Once at the start of the program: the connection opens the windows of this room.
void InstallAccount();
