#pragma once

#include <vector>

#include "base/Shared.h"
#include "engine/objects/SingleComponent.h"
#include "tables/reading/Row.h"

class GlobalMainMenu;
class UIButton;
class UIGrid;
struct DesignShopPopupButtonData;
struct GachaGroup;

// The buttons round the map of the main scene, with their marks and clocks, and the bottom bar. In other scenes it
// stays hidden and only carries purchases; its refreshes do nothing there.
class GlobalMenu : public SingleComponent<GlobalMenu, Component> {
public:
    // What announces new contents. Each may be missing.
    struct EventIcons {
        Ref<SceneObject> mission, specialMission, shop, dungeon;
    };

    static GlobalMenu& Instance();
    void Init(int worldId);
    GlobalMainMenu& MainMenu() const;

    // All but the advertisement, which only Init brings back, and the idle reward and the countdown of the draws, which
    // have their timers.
    void UpdateUI();
    void UpdateShopPopupBtn();
    void UpdateShopNowOnly();
    void UpdateRelicInfo();
    void UpdateMenuSelect();
    void SetEventGacha();

    bool IsActiveMonthlyBtn() const;
    void CheckShopMonthlyFrontPopup();

    // The reward for an advertisement (GlobalMenuRewards.cpp), and that for the time away.
    static int CheckAdsCount();  // today's
    static void AddAdsCount();
    SceneObject& GetAdsObj() const { return *_newAdsWorld; }
    static int CalcAutoRewardTier(int connectMinutes);  // 1 to 5
    void ShowFxAutoReward();

    // The icons fly to their buttons; in the second form the mission is one of the special event.
    void ShowEventAnimation(const EventIcons& icons) { FlyToMenus(icons, *_eventMission); }
    void ShowEventAnimation2(const EventIcons& icons) { FlyToMenus(icons, *_specialEvent); }
    void ShowEventOpenEffect(bool isEvent, bool isShop, bool isDungeon);

    void Update() override;

private:
    static constexpr float updateUIInterval = 10;
    static constexpr float updateTimeLabelInterval = 0.6f;

    void Message(UIButton& button);
    void OpenPopupShop(UIButton& button);
    void OpenShopNowOnly();

    void UpdateHotTime();
    void UpdateShopMonthlyBtn();
    void UpdateGachaTimeLabel();
    void IsNew();
    void IsNewEvent();
    void IsNewSpecialEvent();
    void IsNewPopupShop();
    void IsNewSpecialMission();

    void InitAds();
    void PlayAds();
    void AdsWatched();
    void UpdateAutoReward();
    void OpenAutoReward();

    void FlyToMenus(const EventIcons& icons, SceneObject& missionButton);
    Routine FlyToMenu(Ref<SceneObject> icon, Ref<SceneObject> target, float duration);

    bool _init = false;
    int _worldId = 0;
    Ref<GlobalMainMenu> _globalMainMenu;
    Ref<UIGrid> _shopBtnGrid, _eventBtnGrid, _subMenuGrid;
    Ref<SceneObject> _eventMission, _specialEvent, _specialMission, _dungeon, _hottime, _shopNowOnly;
    Ref<SceneObject> _newAdsWorld, _autoReward, _autoRewardEffect;
    // In their order on screen; a button is named by its index here.
    std::vector<Row<DesignShopPopupButtonData>> _shopPopupRows;
    Shared<GachaGroup> _currentEventGachaGroup;  // whose end the bottom bar counts down to
    float _updageUITime = updateUIInterval, _updageTimeLabelTime = updateTimeLabelInterval;
};
