#include "client/events/InstallEvents.h"

void InstallEvents() {}
