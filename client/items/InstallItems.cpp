#include "client/items/InstallItems.h"

void InstallItems() {}
