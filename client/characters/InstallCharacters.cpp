#include "client/characters/InstallCharacters.h"

void InstallCharacters() {}
