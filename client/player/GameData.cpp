#include "client/player/GameData.h"

#include "base/Contains.h"
#include "base/FindValue.h"
#include "base/text/IdList.h"
#include "client/player/PlayerHooks.h"

std::string GameData::GetClientSave(int type) const {
    auto* save = GetClientSaveData(type);
    return save ? save->_value : std::string();
}

const ClientSave* GameData::GetClientSaveData(int type) const {
    return Util::FindValue(_clientSave, type);
}

void GameData::SendClientSave(int type, std::string saveValue, bool isForce) {
    SendClientSave({{._type = type, ._value = std::move(saveValue)}}, isForce);
}

void GameData::SendClientSave(std::vector<ClientSave> clientSaves, bool isForce) {
    if (!isForce) std::erase_if(clientSaves, [this](auto& save) { return IsClientSave(save._type); });
    if (clientSaves.empty()) return;

    PlayerHooks::Get().saveClientSaves(clientSaves);
    SetClientSave(std::move(clientSaves), false);
}

void GameData::SetClientSave(std::vector<ClientSave> saves, bool isClear) {
    if (isClear) ClearClientSave();
    for (auto& save : saves) SetClientSave(std::move(save));
}

void GameData::SetClientSave(ClientSave save) {
    const int type = save._type;
    _clientSave[type] = std::move(save);
}

std::vector<int> GameData::GetStageRandomRewardDouble() const {
    return ParseStageRandomRewardDouble(GetClientSave(ClientSave::StageRandomRewardDouble));
}

std::vector<int> GameData::ParseStageRandomRewardDouble(std::string_view types) {
    std::vector<int> list;
    for (int type : ReadIdList(types))
        if (!Util::Contains(list, type)) list.push_back(type);
    return list;
}

void GameData::SetClientSaveStageRandomRewardDouble(int randomRewardType) {
    auto types = GetStageRandomRewardDouble();
    if (Util::Contains(types, randomRewardType)) return;

    types.push_back(randomRewardType);
    SetClientSave({._type = ClientSave::StageRandomRewardDouble, ._value = WriteIdList(types)});
}

bool GameData::IsBookCharacter(int characterId) const {
    return Util::Contains(_bookCharacter, characterId);
}

void GameData::SetBookCharacter(const std::vector<int>& list, bool isClear) {
    if (isClear) _bookCharacter.clear();
    for (int characterId : list) SetBookCharacter(characterId);
}

void GameData::SetBookCharacter(int characterId) {
    std::erase(_bookCharacter, characterId);
    _bookCharacter.push_back(characterId);
}
