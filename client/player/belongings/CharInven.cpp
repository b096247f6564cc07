#include "client/player/belongings/CharInven.h"

#include "tables/characters/DesignCharacter.h"

void CharInven::Add(int64_t idx, Shared<Character> character) {
    _listForDesignId[character->_designId] = character;
    _list[idx] = std::move(character);
}

void CharInven::Remove(int64_t idx) {
    if (auto character = Get(idx)) _listForDesignId.erase(character->_designId);
    Inven::Remove(idx);
}

void CharInven::Clear() {
    Inven::Clear();
    _listForDesignId.clear();
}

Shared<Character> CharInven::FindCharacter(int designId) const {
    auto found = _listForDesignId.find(designId);
    return found == _listForDesignId.end() ? nullptr : found->second;
}

int CharInven::GetCount(ConditionType type, int val) const {
    constexpr int DesignCharacterData::* columns[] = {&DesignCharacterData::_attribute, &DesignCharacterData::_nation,
                                                      &DesignCharacterData::_fame};
    return static_cast<int>(std::ranges::count_if(_list, [=](auto& entry) {
        auto row = entry.second->GetDesignCharacter();
        return row && (*row).*columns[type] == val;
    }));
}
