#pragma once

#include <cstdint>
#include <vector>

#include "base/Shared.h"
#include "rules/AccountFunctions.h"
#include "rules/ContentFunction.h"

struct UpgradeData;

// What the things that a player owns do for his whole account. Relics are with StageProgress.
namespace Modifiers {

using Functions = AccountFunctions::Functions;

Functions OfEnchantments(const std::vector<Shared<Character>>& characters);
Functions OfUpgrades(const std::vector<UpgradeData>& upgrades);
Functions OfCollections(const std::vector<int>& collectionIds);

// A price, a limit or a gain with the account's modifiers of that type, cut to a whole number.
int64_t Apply(const AccountFunctions& modifiers, ContentFunction::Type type, int64_t value,
              const ContentFunction::Situation& situation);

}  // namespace Modifiers
