#include "client/characters/PopupCharacter.h"

#include "client/cards/figures/UIObjectCharacter.h"
#include "client/characters/PopupCharacterDetail.h"
#include "client/characters/lists/CharacterList.h"
#include "client/frame/windows/PopupManager.h"
#include "client/menu/notices/Tutorial.h"
#include "client/missions/MissionProgressManager.h"
#include "client/player/Global.h"
#include "client/player/belongings/PartyManager.h"
#include "client/scenes/MainScene.h"
#include "engine/widgets/UIWidget.h"

void PopupCharacter::InitPopup(int64_t targetIdx) {
    _characterList = CharacterList::Add(Object().Child("PositionList"), {this, &PopupCharacter::SelectItem},
                                        {.targetIdx = targetIdx});
    ShowParty();
    Tutorial::AddTutorialTemplate(Tutorial::First_Character_Inven);
    MissionProgressManager::Instance().CheckCharacterMission();
}

// Shows the current party on the stage above the list. The larger the party, the closer together it stands.
void PopupCharacter::ShowParty() {
    constexpr float width = 1000, maxStep = 280, backRowY = 44;
    constexpr size_t maxPerRow = 4;
    const auto party = PartyManager::Instance().GetCurrentPartyBattleCharacter();
    SceneObject& places = Object().Child("Stage/Party");
    while (places.ChildCount() > party.size()) places.ChildAt(party.size()).Destroy();
    while (places.ChildCount() < party.size()) places.Create("Place");

    const auto count = static_cast<float>(party.size());
    const float step = std::min(maxStep, width / count);
    for (size_t i = 0; i < party.size(); ++i) {
        const bool isBehind = party.size() > maxPerRow && i % 2 == 1;
        const int layer = isBehind ? 2 : 3;
        places.ChildAt(i).SetPosition({(static_cast<float>(i) - (count - 1) / 2) * step, isBehind ? backRowY : 0});
        UIObjectCharacter::Add(places.ChildAt(i), *party[i], true, places.Parent()->Get<UIWidget>(), layer, "idle")
            .SetRenderQValue(layer);
    }
}

void PopupCharacter::SelectItem(UIButton*, Shared<Character> character) {
    PopupManager::Instance().Show<PopupCharacterDetail>()->InitPopup(character->_idx);
}

void PopupCharacter::Message(UIButton& button) {
    if (button.Name() == "Close") PopupManager::Instance().Close(Object());
}

void PopupCharacter::UpdateCharacter() {
    _characterList->UpdateSortView();
    ShowParty();
}

void PopupCharacter::RefreshList() {
    _characterList->UpdateList();
    ShowParty();
}

void PopupCharacter::PopupCloseCall() {
    Global::Instance()._inventory._char.ClearNew();
    MainScene::InvokeUpdateNew();
    MainScene::MainNextNotice();
}
