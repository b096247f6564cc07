#pragma once

#include "base/EnumNames.h"

// The entries of the main menu that become available one after another. Their names are also keys of the game
// configuration.
NAMED_ENUM(OpenContentType, openMenu_Tower, openMenu_Upgrade, openMenu_Gatcha, openMenu_Event, openMenu_PopupShop,
           openMenu_ChangeWorld, openMenu_Achievement, openMenu_Collection, openMenu_Dungeon, max);
