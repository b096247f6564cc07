#pragma once

#include <cstdint>
#include <vector>

#include "base/Shared.h"
#include "rules/AccountFunctions.h"
#include "rules/ContentFunction.h"

struct UpgradeData;

// The account-wide modifiers that result from the player's belongings. Those of relics are in StageProgress.
namespace Modifiers {

using Functions = AccountFunctions::Functions;

Functions OfEnchantments(const std::vector<Shared<Character>>& characters);
Functions OfUpgrades(const std::vector<UpgradeData>& upgrades);
Functions OfCollections(const std::vector<int>& collectionIds);

// Applies the account's modifiers of one type to a price, a limit or a gain. The result is truncated to a whole number.
int64_t Apply(const AccountFunctions& modifiers, ContentFunction::Type type, int64_t value,
              const ContentFunction::Situation& situation);

}  // namespace Modifiers
