#include "client/missions/InstallMissions.h"

void InstallMissions() {}
