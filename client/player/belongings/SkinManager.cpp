#include "client/player/belongings/SkinManager.h"

#include "client/core/Option.h"
#include "client/player/Global.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignSkin.h"

void SkinManager::SetSkin(const std::vector<Skin>& skins) {
    _skinList.clear();
    for (auto& skin : skins) AddSkin(skin);
}

void SkinManager::AddSkin(const Skin& skin) {
    if (TableManager::Get<DesignSkin>().GetData(skin.designID)) _skinList.try_emplace(skin.designID, skin);
}

bool SkinManager::UpdateSkinLevel(int skinId, int level) {
    for (auto& character : Global::Instance()._inventory._char.GetList())
        if (character->_skinId == skinId) character->ResetContentsFunctionList();

    auto found = _skinList.find(skinId);
    if (found == _skinList.end()) return false;
    found->second.level = level;
    return true;
}

const Skin* SkinManager::GetSkin(int characterId, int skinId) const {
    auto found = _skinList.find(skinId);
    if (found == _skinList.end()) return nullptr;
    auto row = TableManager::Get<DesignSkin>().GetData(skinId);
    return row && row->_characterId == characterId ? &found->second : nullptr;
}

bool SkinManager::IsNew(int id) {
    const int newest = id == 0 ? TableManager::Get<DesignSkin>().LastId() : id;
    return Option::GetOption(Option::OptionType::Skin, 0) < newest;
}

void SkinManager::UpdateNew() {
    Option::SetOption(Option::OptionType::Skin, TableManager::Get<DesignSkin>().LastId());
}
