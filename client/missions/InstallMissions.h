#pragma once

// Sets the missions' functions that lower layers call. Called once at startup.
void InstallMissions();
