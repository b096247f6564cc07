#pragma once

// Makes the room's components known to templates.
void InstallDeveloper();
