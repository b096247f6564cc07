#include "tables/PlayerFacts.h"

#include <stdexcept>

namespace {

const PlayerFacts* installed = nullptr;

}  // namespace

void PlayerFacts::Install(const PlayerFacts* facts) {
    installed = facts;
}

const PlayerFacts& PlayerFacts::Get() {
    if (!installed) throw std::logic_error("no one answers for the player");
    return *installed;
}
