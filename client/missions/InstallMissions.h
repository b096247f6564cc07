#pragma once

// Ties the room to those below.
void InstallMissions();
