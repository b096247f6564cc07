#pragma once

#include <string>

struct DesignCharacterData;
struct DesignStageData;

// Which of the player's heroes helps against that monster on that stage, in one line; empty when none does.
std::string AdviceAgainst(const DesignCharacterData& monster, const DesignStageData& designStage);
