#include "client/player/CharInven.h"

void CharInven::Add(int64_t idx, Shared<Character> character) {
    _listForDesignId[character->_designId] = character;
    _list[idx] = std::move(character);
}

void CharInven::Clear() {
    Inven::Clear();
    _listForDesignId.clear();
}

Shared<Character> CharInven::FindCharacter(int designId) const {
    auto found = _listForDesignId.find(designId);
    return found == _listForDesignId.end() ? nullptr : found->second;
}
