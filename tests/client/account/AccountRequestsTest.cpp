#include "client/account/AccountRequests.h"

#include "client/account/PlatformAccount.h"
#include "client/core/DBGameConfig.h"
#include "client/core/Option.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"
#include "support/client/ConnectionFixture.h"

namespace {

class AccountRequestsTest : public ConnectionFixture {
protected:
    AccountRequestsTest() { SetTexts("<a id='46051' english='network'/><a id='58010' english='linked'/>"); }

    template <class T>
    std::string Send(const std::string& request, const std::string& answer) {
        Start();
        answers[request] = Frame(answer);
        auto& sent = WebConnector::Instance().Add<T>();
        sent._callBack = {&Scenes::Current().GetOrAdd<UIButton>(), [this](T& sent) {
                              if constexpr (std::is_same_v<T, WWWChangeName>)
                                  Note(fmt::format("name {}", static_cast<int>(sent.Refusal())));
                          }};
        sent.Req(Scenes::Current().GetOrAdd<UIButton>());
        Frame(5);
        return Calls();
    }
};

// The window that sent the request shows the reason. No error box opens, and the scene stays.
TEST_F(AccountRequestsTest, ANameCanBeRefused) {
    for (int code : {1, 18, 19, 20, 21})
        EXPECT_EQ(Send<WWWChangeName>("ChangeName", fmt::format(R"({{"_result": {}}})", code)),
                  fmt::format("ChangeName sent, name {}", code));
    EXPECT_EQ(Send<WWWChangeName>("ChangeName", R"({"_result": 22})"),
              "ChangeName sent, name 1, box \"network\n ErrorCode : C\"");
}

TEST_F(AccountRequestsTest, LinkResultsReachTheWindows) {
    hooks.showIntegration = [this](auto& request, auto& ack) {
        Note(fmt::format("{} {} {}", static_cast<int>(request._integrationType), static_cast<int>(ack._result),
                         ack._baseKey));
    };
    for (int code : {1, 16, 17}) {
        WWWData::createStaticIndicator();
        EXPECT_EQ(Send<WWWIntegration>("Integration", fmt::format(R"({{"_result": {}, "_baseKey": "secret"}})", code)),
                  fmt::format("Integration sent, {}0 {} secret", code == 16 ? "" : "toast \"linked\", ", code))
            << "16: linked to another account";
        EXPECT_EQ(Scenes::Find("Prefab_Indicator"), nullptr);
    }
    EXPECT_EQ(Send<WWWIntegration>("Integration", R"({"_result": 18})"),
              "Integration sent, box \"network\n ErrorCode : C\"");
}

// The player keeps this id on all servers that they join later.
TEST_F(AccountRequestsTest, ALoginIdThatServersWouldRefuseIsNotKept) {
    Global::SetLoginID("mine");
    for (auto& id : {std::string(), std::string(201, 'a')}) {
        PlatformAccount::SwitchTo({}, id);
        EXPECT_EQ(Global::LoginID(), "mine");
    }
    PlatformAccount::SwitchTo({}, "another");
    EXPECT_EQ(Global::LoginID(), "another");
}

TEST_F(AccountRequestsTest, ADeletedAccountLeavesNothingOnTheDevice) {
    hooks.accountDeleted = {[this] { Note("forgotten"); }};
    for (auto& [result, isDeleted] : {std::pair{26, false}, {1, true}}) {
        Option::SetOption(Option::OptionType::LoginID, "secret");
        Send<WWWResetAccount>("ResetAccount", fmt::format(R"({{"_result": {}}})", result));
        EXPECT_EQ(Global::LoginID().empty(), isDeleted);
        EXPECT_EQ(SceneDirector::Instance().IsChangeScene(), isDeleted);
    }
}

TEST_F(AccountRequestsTest, ServerDataReplacesLocalData) {
    auto& gameData = Global::Instance()._gameData;
    gameData.SendClientSave(ClientSave::Intro, "1");
    Frame(5);
    EXPECT_EQ(Last<ClientSaveReq>()._clientSaves.at(0)._type, ClientSave::Intro);
    Send<WWWClientSaveGet>("ClientSaveGet", R"({"_result": 1, "_clientSaves": [{"_type": 3, "_value": "x"}]})");
    EXPECT_FALSE(gameData.IsClientSave(ClientSave::Intro));
    EXPECT_EQ(gameData.GetClientSave(ClientSave::NoAutoAds), "x");

    Send<WWWGetDBGameConfig>("GetDBGameConfig", R"({"_result": 1, "_list": [{"_key": "a"}, {"_key": "b"}]})");
    EXPECT_EQ(DBGameConfig::_list.size(), 2);
    Send<WWWGetDBGameConfig>("GetDBGameConfig", R"({"_result": 1})");
    EXPECT_TRUE(DBGameConfig::_list.empty());

    hooks.showNotices = [this](auto& list) { Note(fmt::format("notice {}", list.at(0)._msg)); };
    EXPECT_EQ(Send<WWWGetNotice>("GetNotice", R"({"_result": 1, "_list": [{"_msg": "soon"}]})"),
              "GetNotice sent, notice soon");
    EXPECT_EQ(Send<WWWGetNotice>("GetNotice", R"({"_result": 1, "_list": null})"), "GetNotice sent");
}

}  // namespace
