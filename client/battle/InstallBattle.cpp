#include "client/battle/InstallBattle.h"

void InstallBattle() {}
