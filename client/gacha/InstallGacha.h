#pragma once

// Registers this room's callbacks with the rooms below.
void InstallGacha();
