#pragma once

#include "client/frame/windows/SceneTopBar.h"
#include "engine/objects/SceneObject.h"

class UIButton;

// The curtain at the top of the main scene: who plays, what he owns, his mail and the side list. On a popup it shows a
// title and a close button in place of the player.
class AttachTopUI : public SceneTopBar {
public:
    void Fields(FieldReader& fields) override;

    void InitSceneTopUI();
    void InitPopupTopUI(int depth);  // the popup's

    void SetCurrency(const std::vector<int>& itemIds) override;  // those that are not above 0 leave no gap
    void SetWorldAP(int itemId);                                 // what the world's stages cost
    void UpdateCurrency() override;
    void UpdateTeamLevel() override;
    void UpdateNew() override;

    bool CheckEscapeMenu() override;
    void ShowMenuList(bool isShow);
    void ShowFxGetCach();

    SceneObject& Bar() const { return *_topUI; }

    int _title = 0;  // a text id

private:
    void Init();
    void ShowMode(bool isPopup);
    bool UpdateAchievementNew();
    void Message(UIButton& button);
    void ClosePopup();
    void OpenFromMenuList(const std::string& entry);
    void OpenAchievements();

    Ref<SceneObject> _topUI, _menuList;
    bool _isMenuListOpen = false;  // it is still seen while it closes
};
