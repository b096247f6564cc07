#pragma once

#include <string>

struct DesignCharacterData;

// Which of the player's heroes helps against that monster, in one line; empty when he has none who does.
std::string AdviceAgainst(const DesignCharacterData& monster);
