#pragma once

#include <string>

struct DesignItemData;

// What an item is to this player, in one line each.
namespace ItemUse {

// What it is good for; of sketches, which star of a hero they bring.
std::string Purpose(const DesignItemData& item);

// Where the player gets more of it: as far along as he can play, else in the shop if that sells him any now, else
// further on. Empty when nothing is sure.
std::string NearestSource(const DesignItemData& item);

}  // namespace ItemUse
