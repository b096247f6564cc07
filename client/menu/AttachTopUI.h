#pragma once

#include "client/frame/windows/SceneTopBar.h"
#include "engine/objects/SceneObject.h"

class UIButton;

// The top bar of the main scene, drawn as a curtain. It shows the player, their currencies, the mail and the side menu.
// On a popup, a title and a close button replace the player.
class AttachTopUI : public SceneTopBar {
public:
    void Fields(FieldReader& fields) override;

    void InitSceneTopUI();
    void InitPopupTopUI(int depth);  // `depth` is that of the popup

    void SetCurrency(const std::vector<int>& itemIds) override;  // ids of 0 or below are skipped and leave no gap
    void SetWorldAP(int itemId);                                 // shows the currency that the world's stages cost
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
    bool _isMenuListOpen = false;  // false as soon as the list begins to close
};
