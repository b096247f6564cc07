#include "client/gacha/InstallGacha.h"

void InstallGacha() {}
