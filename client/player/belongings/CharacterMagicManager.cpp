#include "client/player/belongings/CharacterMagicManager.h"

#include <algorithm>

#include "client/player/Global.h"

void CharacterMagicManager::SetMagicList(const std::vector<CharacterMagic>& list) {
    for (auto& magic : list) SetMagic(magic);
}

void CharacterMagicManager::SetMagic(int characterId, const std::vector<AssignedCharacterMagic>& assigned) {
    for (auto [designId, positionNo] : assigned) {
        auto old = GetMagicData(characterId, positionNo);
        SetMagic({designId, characterId, positionNo, old && old->isLocked});
    }
}

void CharacterMagicManager::SetLockMagic(int characterId, int positionNo, bool isLock) {
    auto old = GetMagicData(characterId, positionNo);
    if (!old) return;
    auto magic = *old;
    magic.isLocked = isLock;
    SetMagic(magic);
}

const std::vector<CharacterMagic>& CharacterMagicManager::GetMagicList(int characterId) const {
    static const std::vector<CharacterMagic> none;
    auto found = _dicMagicData.find(characterId);
    return found == _dicMagicData.end() ? none : found->second;
}

std::vector<int> CharacterMagicManager::GetMagicIdList(int characterId) const {
    std::vector<int> ids;
    for (auto& magic : GetMagicList(characterId)) ids.push_back(magic.designID);
    return ids;
}

const CharacterMagic* CharacterMagicManager::GetMagicData(int characterId, int positionNo) const {
    auto& list = GetMagicList(characterId);
    auto found = std::ranges::find(list, positionNo, &CharacterMagic::positionNo);
    return found == list.end() ? nullptr : &*found;
}

int CharacterMagicManager::GetLockCount(int characterId) const {
    return static_cast<int>(std::ranges::count(GetMagicList(characterId), true, &CharacterMagic::isLocked));
}

void CharacterMagicManager::SetMagic(const CharacterMagic& magic) {
    auto& list = _dicMagicData[magic.characterID];
    std::erase_if(list, [&](auto& old) { return old.positionNo == magic.positionNo; });
    list.push_back(magic);

    auto character = Global::Instance()._inventory._char.FindCharacter(magic.characterID);
    if (character) character->SetMagicList(GetMagicIdList(magic.characterID));
}
