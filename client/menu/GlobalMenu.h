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

// The buttons around the map of the main scene, with their marks and countdowns, and the bottom bar. In other scenes,
// the menu stays hidden and only holds the component of a purchase. Its refresh functions do nothing there.
class GlobalMenu : public SingleComponent<GlobalMenu, Component> {
public:
    // Icons that announce new content. Each can be null.
    struct EventIcons {
        Ref<SceneObject> mission, specialMission, shop, dungeon;
    };

    static GlobalMenu& Instance();
    void Init(int worldId);
    GlobalMainMenu& MainMenu() const;

    // Refreshes everything except the advertisement button, which only Init brings back, and the idle reward and the
    // countdown of the box office, which have timers of their own.
    void UpdateUI();
    void UpdateShopPopupBtn();
    void UpdateShopNowOnly();
    void UpdateRelicInfo();
    void UpdateMenuSelect();
    void SetEventGacha();

    bool IsActiveMonthlyBtn() const;
    void CheckShopMonthlyFrontPopup();

    // The rewards for watching an advertisement and for the time away (GlobalMenuRewards.cpp).
    static int CheckAdsCount();  // advertisements watched today
    static void AddAdsCount();
    SceneObject& GetAdsObj() const { return *_newAdsWorld; }
    static int CalcAutoRewardTier(int connectMinutes);  // returns a tier from 1 to 5
    void ShowFxAutoReward();

    // The icons fly to their buttons. In ShowEventAnimation2, the mission icon flies to the button of the special
    // event.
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
    // The shop buttons, in their order on the screen. Each button is named after its index in this list.
    std::vector<Row<DesignShopPopupButtonData>> _shopPopupRows;
    Shared<GachaGroup> _currentEventGachaGroup;  // the bottom bar shows a countdown to the group's end
    float _updageUITime = updateUIInterval, _updageTimeLabelTime = updateTimeLabelInterval;
};
