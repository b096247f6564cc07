#include "client/cards/InstallCards.h"

void InstallCards() {}
