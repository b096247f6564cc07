#include "client/menu/InstallMenu.h"

void InstallMenu() {}
