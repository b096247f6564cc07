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

// The place that the player always returns to: the map of one world between the two bars. What has happened since his
// last visit is told by a chain of notices, one at a time (MainSceneNotices.cpp).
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

    static MainScene* Current();  // none in another scene

    // What the player owns, or what is new, has changed: all that shows it follows, in any scene.
    static void InvokeUpdateInventory();
    static void InvokeUpdateNew();

    // A notice has ended. The next one follows as soon as nothing else is open, so a call too many does no harm.
    static void MainNextNotice();
    // Nothing in the game calls it, so LoginReward, ShowInterstitial, PopupSpecialEventList and ShopNowOnly never come.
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
    static bool IsFirstScene();  // after a login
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
    bool TakeStoreReview() const;
    void CallBackRequestStoreReview1(SceneObject& box, UIButton& button);
    void CallBackRequestStoreReview2(SceneObject& box, UIButton& button);
    void FirstCharacterSummonEnd();

    Ref<SceneObject> _worldScene, _changeWorld, _alertWorld;
    Ref<MakeStage> _makeStage;
    int _worldId = firstWorld;
    DateTime _enterTime = Util::GetCurrentTime();
    bool _MoveWorldMapFlag = false;  // the player was told that the world has closed
    float _time = 0;                 // until the next tick
    float _updateAdsReadyDeltaTime = 0;

    std::deque<Notice> _noticeList;
    bool _isNoticeDue = false;     // the next one waits for a free screen
    Ref<SceneObject> _returnGate;  // the window that the player came back to; notices may stand above it
};
