#pragma once

#include <cstdint>
#include <vector>

#include "protocol/missions/MissionProgressData.h"
#include "protocol/owned/Character.h"
#include "protocol/owned/CharacterMagic.h"
#include "protocol/owned/ItemMoney.h"
#include "protocol/owned/UpgradeData.h"
#include "protocol/progress/Stage.h"
#include "protocol/requests/AckParam.h"
#include "protocol/requests/ReqParam.h"

// Requests that only testers can send. They change the tester's own account, free of charge.

struct TestGoldReq : ReqParam {
    bool _isReset = false;

    MORE_FIELDS(ReqParam, _isReset)
};

struct TestGoldAck : AckParam {
    std::vector<Shared<Item>> _items;
    std::vector<Shared<ItemMoney>> _itemMoneys;

    MORE_FIELDS(AckParam, _items, _itemMoneys)
};

struct TestAddItemReq : ReqParam {
    int _itemId = 0;         // 0: all normal items except vouchers
    int64_t _itemCount = 0;  // 0: a thousand

    MORE_FIELDS(ReqParam, _itemId, _itemCount)
};

struct TestAddItemAck : AckParam {
    std::vector<Shared<Item>> _items;
    std::vector<Shared<ItemMoney>> _itemMoneys;

    MORE_FIELDS(AckParam, _items, _itemMoneys)
};

struct TestResetItemReq : ReqParam {};
struct TestResetItemAck : AckParam {};

struct TestInvenMaxReq : ReqParam {};
struct TestInvenMaxAck : AckParam {};

struct TestAddCharReq : ReqParam {
    int _charId = 0;  // 0: all heroes in the book
    int _grade = 0;   // -1 for the highest, as in the next two fields
    int _level = 0;
    int _enchantLevel = 0;
    std::vector<int> _magicList;  // magic for the board, beginning with place 1

    MORE_FIELDS(ReqParam, _charId, _grade, _level, _enchantLevel, _magicList)
};

struct TestAddCharAck : AckParam {
    std::vector<Shared<Character>> _chars;
    std::vector<AssignedCharacterMagic> _assignedCharacterMagics;

    MORE_FIELDS(AckParam, _chars, _assignedCharacterMagics)
};

struct TestResetCharReq : ReqParam {
    int64_t _idx = 0;  // 0: all

    MORE_FIELDS(ReqParam, _idx)
};

struct TestResetCharAck : AckParam {
    int64_t _idx = 0;

    MORE_FIELDS(AckParam, _idx)
};

struct TestSetCharMagicReq : ReqParam {
    int _charId = 0;
    std::vector<int> _magicList;  // magic for the board, beginning with place 1

    MORE_FIELDS(ReqParam, _charId, _magicList)
};

struct TestSetCharMagicAck : AckParam {
    std::vector<AssignedCharacterMagic> _assignedCharacterMagics;

    MORE_FIELDS(AckParam, _assignedCharacterMagics)
};

struct TestTeamLevelUpReq : ReqParam {
    bool _isAdd = false;  // false: sets the experience instead of adding to it
    int64_t _exp = 0;

    MORE_FIELDS(ReqParam, _isAdd, _exp)
};

struct TestTeamLevelUpAck : AckParam {
    std::vector<Shared<Item>> _items;
    std::vector<Shared<ItemMoney>> _itemMoneys;

    MORE_FIELDS(AckParam, _items, _itemMoneys)
};

struct TestClearStageReq : ReqParam {
    int _worldId = 0;
    int _stage = 0;  // also clears all stages before this one
    int _relicGrade = 0;

    MORE_FIELDS(ReqParam, _worldId, _stage, _relicGrade)
};

struct TestClearStageAck : AckParam {
    std::vector<Stage> _list;

    MORE_FIELDS(AckParam, _list)
};

struct TestGetRelicReq : ReqParam {
    bool _isReset = false;  // resets the stages of the world _relicId instead
    int _relicId = 0;       // -1: all
    int _relicGrade = 0;

    MORE_FIELDS(ReqParam, _isReset, _relicId, _relicGrade)
};

struct TestGetRelicAck : AckParam {
    std::vector<Stage> _list;  // all cleared stages

    MORE_FIELDS(AckParam, _list)
};

struct TestUpgradeReq : ReqParam {
    std::vector<UpgradeData> _data;  // level 0 removes an upgrade; an empty list removes all

    MORE_FIELDS(ReqParam, _data)
};

struct TestUpgradeAck : AckParam {
    std::vector<UpgradeData> _data;

    MORE_FIELDS(AckParam, _data)
};

struct TestAchievementReq : ReqParam {};
struct TestAchievementAck : AckParam {};

struct TestMissionClearReq : ReqParam {
    int _missionGroupId = 0;
    int _missionListId = 0;  // 0: all tasks of the mission

    MORE_FIELDS(ReqParam, _missionGroupId, _missionListId)
};

struct TestMissionClearAck : AckParam {
    std::vector<MissionProgressData> _missionDataList;

    MORE_FIELDS(AckParam, _missionDataList)
};

struct TestMissionResetReq : ReqParam {
    int _missionGroupId = 0;
    int _missionListId = 0;  // 0: all tasks of the mission

    MORE_FIELDS(ReqParam, _missionGroupId, _missionListId)
};

struct TestMissionResetAck : AckParam {};

struct TestStorageReq : ReqParam {
    int _itemId = 0;  // -1 empties the mailbox
    int64_t _count = 0;
    int _mailId = 0;  // a row of mailbox.xml

    MORE_FIELDS(ReqParam, _itemId, _count, _mailId)
};

struct TestStorageAck : AckParam {};

struct TestTutorialReq : ReqParam {
    std::vector<int> _tutorial;  // types of client saves

    MORE_FIELDS(ReqParam, _tutorial)
};

struct TestTutorialAck : AckParam {};

struct TestCopyUserReq : ReqParam {
    bool _isLive = false;  // copies from another server; not supported
    int _userId = 0;
    std::string _userKey;  // login id of that user, if _userId isn't given
    int _SelectedGameServer = 0;

    MORE_FIELDS(ReqParam, _isLive, _userId, _userKey, _SelectedGameServer)
};

struct TestCopyUserAck : AckParam {};
