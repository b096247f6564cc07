#include "client/player/PlayerRequests.h"

#include "client/account/AccountRequests.h"
#include "client/characters/CharacterRequests.h"
#include "client/mail/MailRequests.h"
#include "client/mail/StorageManager.h"
#include "client/player/Global.h"
#include "client/player/belongings/PartyManager.h"
#include "client/tower/TowerRequests.h"
#include "support/client/PhoneFixture.h"

namespace {

class PlayerRequestsTest : public PhoneFixture {
protected:
    template <class Request>
    static typename std::remove_reference_t<decltype(std::declval<Request>().GetReq())>& Send() {
        auto& request = WebConnector::Instance().Add<Request>();
        request.Req();
        return request.GetReq();
    }
};

TEST_F(PlayerRequestsTest, AResponseWithOnlyAMessageChangesNothing) {
    AckParam message;
    message._result = AckParam::STATE_IGNORE_ACK_INSTANCE_MSG;
    for (auto name :
         {"SetParty", "DeployTowerSkill", "LockUnlockCharacterMagic", "RecvStorage", "GetStorage", "ClientSaveGet"})
        Answer(name, message);

    auto& global = Global::Instance();
    auto& mails = StorageManager::Instance().GetStorage(Storage::eType::NormalStorage);
    const Storage mail{._idx = 5, ._itemId = 1, ._count = 9};
    PartyManager::Instance().SetParty(std::vector{Party{0, 1, {7}}});
    global._towerManager._towerSkillList = {{._idx = 3, ._level = 2}};
    global._towerManager.SetDeployTowerSkill(3);
    global._characterMagicManager.SetMagicList(
        {{.designID = 1, .characterID = 108, .positionNo = 1, .isLocked = true}});
    mails.SetList({mail});
    global._gameData.SetClientSave({._type = ClientSave::NoAds, ._value = "1"});

    Send<WWWSetParty>();
    Send<WWWDeployTowerSkill>();
    auto& lock = Send<WWWLockUnlockCharacterMagic>();
    lock.characterID = 108;
    lock.positionNo = 1;
    Send<WWWRecvStorage>()._listData = {mail};
    Send<WWWGetStorage>();
    Send<WWWClientSaveGet>();
    Frame(120);

    EXPECT_TRUE(PartyManager::Instance().GetParty(1));
    EXPECT_TRUE(global._towerManager.GetDeployTowerSkill());
    EXPECT_EQ(global._characterMagicManager.GetLockCount(108), 1);
    EXPECT_EQ(mails.GetCount(), 1);
    EXPECT_TRUE(global._gameData.IsClientSave(ClientSave::NoAds));
    EXPECT_EQ(received.size(), 6u);
}

TEST_F(PlayerRequestsTest, AHeroWithoutATableRowIsSkipped) {
    GetCharactersAck heroes;
    heroes._result = AckParam::STATE_SUCCESS;
    for (int id : {9999, 101}) {
        heroes._chars.push_back(MakeShared<Character>());
        heroes._chars.back()->_idx = heroes._chars.back()->_designId = id;
    }
    Answer("GetCharacters", heroes);
    Send<WWWGetCharacters>();
    Frame(60);
    EXPECT_EQ(Global::Instance()._inventory._char.Count(), 1);
}

// The store can return several payments at once, and each opens a mail.
TEST_F(PlayerRequestsTest, MailsOpenedInQuickSuccessionAreAllSent) {
    for (int64_t mail : {5, 6}) Send<WWWRecvStorage>()._listData = {{._idx = mail}};
    Frame(60);
    ASSERT_EQ(received.size(), 2u);
    EXPECT_EQ(Last<RecvStorageReq>()._listData.at(0)._idx, 6);
}

}  // namespace
