#pragma once

#include "client/connection/WWWData.h"
#include "protocol/requests/TestRecords.h"

// Requests that change the state of a tester's account. Each response closes the developer windows.

class WWWTestGold : public RequestOf<WWWTestGold, TestGoldReq, TestGoldAck> {
protected:
    void Ack() override;
};

class WWWTestAddItem : public RequestOf<WWWTestAddItem, TestAddItemReq, TestAddItemAck> {
protected:
    void Ack() override;
};

class WWWTestResetItem : public RequestOf<WWWTestResetItem, TestResetItemReq, TestResetItemAck> {
protected:
    void Ack() override;
};

class WWWTestInvenMax : public RequestOf<WWWTestInvenMax, TestInvenMaxReq, TestInvenMaxAck> {
protected:
    void Ack() override;
};

class WWWTestStorage : public RequestOf<WWWTestStorage, TestStorageReq, TestStorageAck> {
protected:
    void Ack() override;
};

class WWWTestAddChar : public RequestOf<WWWTestAddChar, TestAddCharReq, TestAddCharAck> {
public:
    static constexpr bool DropsDoubleTaps = false;

protected:
    void Ack() override;
};

class WWWTestSetCharMagic : public RequestOf<WWWTestSetCharMagic, TestSetCharMagicReq, TestSetCharMagicAck> {
protected:
    void Ack() override;
};

class WWWTestResetChar : public RequestOf<WWWTestResetChar, TestResetCharReq, TestResetCharAck> {
protected:
    void Ack() override;
};

class WWWTestTeamLevelUp : public RequestOf<WWWTestTeamLevelUp, TestTeamLevelUpReq, TestTeamLevelUpAck> {
protected:
    void Ack() override;
};

class WWWTestClearStage : public RequestOf<WWWTestClearStage, TestClearStageReq, TestClearStageAck> {
protected:
    void Ack() override;
};

class WWWTestGetRelic : public RequestOf<WWWTestGetRelic, TestGetRelicReq, TestGetRelicAck> {
protected:
    void Ack() override;
};

class WWWTestUpgrade : public RequestOf<WWWTestUpgrade, TestUpgradeReq, TestUpgradeAck> {
protected:
    void Ack() override;
};

class WWWTestTutorial : public RequestOf<WWWTestTutorial, TestTutorialReq, TestTutorialAck> {
protected:
    void Ack() override;
};

class WWWTestAchievement : public RequestOf<WWWTestAchievement, TestAchievementReq, TestAchievementAck> {
protected:
    void Ack() override;
};

class WWWTestMissionClear : public RequestOf<WWWTestMissionClear, TestMissionClearReq, TestMissionClearAck> {
protected:
    void Ack() override;
};

class WWWTestMissionReset : public RequestOf<WWWTestMissionReset, TestMissionResetReq, TestMissionResetAck> {
protected:
    void Ack() override;
};

class WWWTestCopyUser : public RequestOf<WWWTestCopyUser, TestCopyUserReq, TestCopyUserAck> {
protected:
    void Ack() override;
};
