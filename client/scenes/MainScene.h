#pragma once

#include <deque>

#include "base/time/GameClock.h"
#include "client/frame/windows/SceneBase.h"
#include "engine/objects/SceneObject.h"
#include "tables/stages/StageKeys.h"

class AttachTopUI;
class MakeStage;
class UIButton;
struct DesignWorldData;

// The hub of the game: the map of one world between the top and bottom bars. A series of notices, one at a time, tells
// what has happened since the last visit (MainSceneNotices.cpp).
class MainScene : public SceneBase {
public:
    enum class Notice {
        ClearStage,
        ClearWorld,
        Tutorial_FirstWorldMap,
        ActiveRelic,
        LoginReward,
        CallMissionProgress,
        RequestStoreReview,
        ShowInterstitial,
        FirstClearCharacterReward,
        OpenContent,
        PopupSpecialEventList,
        ChangeName,
        ShopNowOnly,
        ReturnStage,
        ShowOpenEvent,
        First_Character_Summon,
        ShowMonthly_FrontPopup,
        Max
    };

    static MainScene* Current();  // null in another scene

    // Call these when the player's belongings or the "new" badges have changed. They refresh the scene's top bar, the
    // open popups and, in the main scene, the menu.
    static void InvokeUpdateInventory();
    static void InvokeUpdateNew();

    // To be called when a notice has ended. The next one follows as soon as nothing else is open, so an extra call does
    // no harm.
    static void MainNextNotice();
    // The game never calls this, so LoginReward, ShowInterstitial, PopupSpecialEventList and ShopNowOnly are never
    // shown.
    static void AddNotice(Notice notice);

    int WorldId() const { return _worldId; }
    DateTime EnterTime() const { return _enterTime; }
    MakeStage* GetMakeStage() const;
    AttachTopUI& TopBar() const;
    SceneObject& ChangeWorldButton() const { return *_changeWorld; }
    void ShowFxGetCash();

    void InitScene() override;
    void EnterScene() override;
    SceneTopBar* MakeTopBar() override;
    void PopupClosed() override;
    void Update() override;

private:
    static bool IsFirstScene();  // whether this is the first scene after a login
    void InitWorld();
    void ShowWorldName(const DesignWorldData& world);
    void Tick();
    void UpdateRemainTime();
    void LeaveClosedWorld();
    void MoveWorldMap(SceneObject& box, UIButton& button);
    void Message(UIButton& button);
    void ExitWorld();
    void AskForRanking(UIButton& button);

    void CheckNotice();
    void Queue(Notice notice);
    bool IsScreenFree() const;
    void NextNotice();
    void ShowNotice(Notice notice);
    void ShowClearStage();
    void ShowReturnStage();
    void ShowInterstitial();
    void OpenNextStage();
    void CheckMissionRegistration();
    bool ConsumeStoreReview() const;
    void CallBackRequestStoreReview1(SceneObject& box, UIButton& button);
    void CallBackRequestStoreReview2(SceneObject& box, UIButton& button);
    void FirstCharacterSummonEnd();

    Ref<SceneObject> _worldScene, _changeWorld, _alertWorld;
    Ref<MakeStage> _makeStage;
    int _worldId = firstWorld;
    DateTime _enterTime = Util::GetCurrentTime();
    bool _MoveWorldMapFlag = false;  // whether the player was told that the world has closed
    float _time = 0;                 // seconds until the next tick
    float _updateAdsReadyDeltaTime = 0;

    std::deque<Notice> _noticeList;
    bool _isNoticeDue = false;     // whether the next notice is waiting for a free screen
    Ref<SceneObject> _returnGate;  // the window to which the player has returned; notices may open above it
};
