#pragma once

// Makes the room's components known to templates, and ties it to the rooms below.
void InstallServices();
