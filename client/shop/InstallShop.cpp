#include "client/shop/InstallShop.h"

void InstallShop() {}
