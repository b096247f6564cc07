#pragma once

#include "client/player/belongings/Inven.h"
#include "protocol/owned/Character.h"

// The player's characters, one of each kind at most.
class CharInven : public Inven<Character> {
public:
    enum ConditionType { Attribute, Nation, Fame };

    void Add(int64_t idx, Shared<Character> character);
    void Remove(int64_t idx);
    void Clear();

    Shared<Character> FindCharacter(int designId) const;
    int GetCount(ConditionType type, int val) const;  // how many have this attribute, nation or fame

private:
    OrderedMap<int, Shared<Character>> _listForDesignId;
};
