#include "client/tower/InstallTower.h"

void InstallTower() {}
