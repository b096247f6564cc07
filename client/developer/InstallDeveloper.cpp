#include "client/developer/InstallDeveloper.h"

void InstallDeveloper() {}
