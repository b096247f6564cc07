#include "client/stages/InstallStages.h"

void InstallStages() {}
