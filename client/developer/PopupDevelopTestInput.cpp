#include "client/developer/PopupDevelopTestInput.h"

#include "base/Log.h"
#include "base/program/Settings.h"
#include "base/text/Utf8.h"
#include "client/core/Option.h"
#include "client/developer/TestForm.h"
#include "client/developer/TestRequests.h"
#include "client/frame/ObjectHelpers.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/widgets/WindowFrame.h"
#include "client/frame/windows/PopupManager.h"
#include "client/menu/OpenContent.h"
#include "client/menu/notices/Tutorial.h"
#include "client/player/Global.h"
#include "engine/controls/UIInput.h"
#include "engine/widgets/UIGrid.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/characters/DesignUpgrade.h"
#include "tables/missions/DesignMission.h"
#include "tables/shop/DesignItem.h"
#include "tables/stages/DesignStage.h"

namespace {

constexpr int firstMagicInput = 5, lastInput = 10;
constexpr int localServerPort = 10000;
constexpr const char* noSuchRow = "테이블에없어요";
constexpr const char* magicMissing = "잠재력id 모두 기입";

std::string InputName(int number) {
    return fmt::format("Input{}", number);
}

void Expect(bool condition, const char* mistake) {
    if (!condition) throw TestForm::Mistake{mistake};
}

template <class Table>
bool HasRow(int id) {
    return bool(TableManager::Get<Table>()._dicData.Find(id));
}

// Takes the finished record, because a request that has been created must also be sent.
template <class Request, class Record>
void Send(const Record& record, UIButton& button) {
    auto& request = WebConnector::Instance().Add<Request>();
    request.GetReq() = record;
    request.Req(button);
}

// A login id is a credential: it is never logged.
void LogIn(const TestForm& form, bool isLocal) {
    const std::string id = form.Text("Input1");
    if (id.empty()) return;
    PopupManager::Instance().Close<PopupDevelopTestInput>();
    if (Scenes::ActiveName() != "Login") return;
    Global::SetLoginID(id);
    if (isLocal) WebConnector::setConnectInfo(false, Settings::Get("DEVELOPER_SERVER"), localServerPort);
    Global::Instance().LoginToServer();
}

void AddItem(const TestForm& form, UIButton& button) {
    TestAddItemReq record;
    record._itemId = form.Number("Input1", 0);
    record._itemCount = form.LongNumber("Input2", 0);
    Expect(form.Text("Input1").empty() || HasRow<DesignItem>(record._itemId), noSuchRow);
    Send<WWWTestAddItem>(record, button);
}

void CharTest(const TestForm& form, UIButton& button) {
    const bool isTop = !form.Text("Input1").empty();
    TestAddCharReq record;
    record._grade = record._level = isTop ? -1 : 1;
    record._enchantLevel = isTop ? -1 : 0;
    Send<WWWTestAddChar>(record, button);
}

int CharacterOf(const TestForm& form) {
    const int id = form.Number("Input1", 0);
    Expect(id == 0 || HasRow<DesignCharacter>(id), noSuchRow);
    return id;
}

std::vector<int> MagicOf(const TestForm& form) {
    std::vector<int> ids;
    for (int input = firstMagicInput; input <= lastInput; ++input) {
        const auto id = form.TryNumber(InputName(input));
        Expect(id.has_value(), magicMissing);
        ids.push_back(*id);
    }
    return ids;
}

void AddChar(const TestForm& form, UIButton& button) {
    TestAddCharReq record;
    record._charId = CharacterOf(form);
    record._grade = std::max(1, form.Number("Input2", 1));
    record._level = std::max(1, form.Number("Input3", 1));
    record._enchantLevel = form.Number("Input4", 0);
    if (!form.Text(InputName(firstMagicInput)).empty()) record._magicList = MagicOf(form);
    Send<WWWTestAddChar>(record, button);
}

void SetCharacterMagic(const TestForm& form, UIButton& button) {
    TestSetCharMagicReq record;
    record._charId = CharacterOf(form);
    Expect(bool(Global::Instance()._inventory._char.FindCharacter(record._charId)), "미보유 동료");
    record._magicList = MagicOf(form);
    Send<WWWTestSetCharMagic>(record, button);
}

template <bool IsAdd>
void ChangeExp(const TestForm& form, UIButton& button) {
    TestTeamLevelUpReq record;
    record._isAdd = IsAdd;
    record._exp = form.LongNumber("Input1");
    Send<WWWTestTeamLevelUp>(record, button);
}

template <bool IsAll>
void GetRelic(const TestForm& form, UIButton& button) {
    TestGetRelicReq record;
    record._relicId = IsAll ? -1 : form.Number("Input1");
    record._relicGrade = form.Number(IsAll ? "Input1" : "Input2");
    Send<WWWTestGetRelic>(record, button);
}

void ExpectWorld(int worldId) {
    Expect(!TableManager::Get<DesignStage>().GetDataFromWorld(worldId).empty(), "존재하지 않는 월드");
}

void ClearStage(const TestForm& form, UIButton& button) {
    TestClearStageReq record;
    record._worldId = form.Number("Input1");
    record._stage = form.Number("Input2");
    record._relicGrade = form.Number("Input3");
    ExpectWorld(record._worldId);
    Send<WWWTestClearStage>(record, button);
}

void ResetStage(const TestForm& form, UIButton& button) {
    const int worldId = form.Number("Input1");
    const bool isAll = worldId <= 0;
    if (!isAll) ExpectWorld(worldId);
    for (auto& stage : TableManager::Get<DesignStage>()._data)
        if (stage->IsHidden() && (isAll || stage->_worldId == worldId))
            Option::SetOptionHiddenStageEffectOff(stage->_id);

    TestGetRelicReq record;
    record._isReset = true;
    record._relicId = isAll ? -1 : worldId;
    Send<WWWTestGetRelic>(record, button);
    if (!isAll) return;
    Option::SetOption(Option::OptionType::LastPlayWorld, firstWorld);
    Option::SetOption(Option::OptionType::LastPlayNormalWorld, firstWorld);
    OpenContent::ResetButtonFx();
}

bool HasLevel(const DesignUpgradeData& upgrade, int level) {
    return level <= 0 || TableManager::Get<DesignUpgradeLevel>().GetData(upgrade._levelupType, level);
}

void AllUpgradeLevel(const TestForm& form, UIButton& button) {
    const int level = form.Number("Input1");
    TestUpgradeReq record;
    for (auto& row : TableManager::Get<DesignUpgrade>()._data) {
        if (HasLevel(*row, level))
            record._data.push_back({._designId = row->_id, ._level = level});
        else
            Log::Warning(fmt::format("존재하지 않는 레벨 id - {}", row->_id));
    }
    if (!record._data.empty()) Send<WWWTestUpgrade>(record, button);
}

void UpgradeLevel(const TestForm& form, UIButton& button) {
    const UpgradeData upgrade{._designId = form.Number("Input1"), ._level = form.Number("Input2")};
    const auto row = TableManager::Get<DesignUpgrade>().GetData(upgrade._designId);
    Expect(bool(row), "존재하지 않는 업그레이드");
    Expect(HasLevel(*row, upgrade._level), "존재하지 않는 레벨");
    TestUpgradeReq record;
    record._data = {upgrade};
    Send<WWWTestUpgrade>(record, button);
}

void TutorialReset(const TestForm& form, UIButton& button) {
    const int wanted = form.Number("Input1");
    TestTutorialReq record;
    for (int tutorial = 1; tutorial < static_cast<int>(Tutorial::Max); ++tutorial)
        if (wanted == -1 || wanted == tutorial) record._tutorial.push_back(ClientSave::Tutorial + tutorial);
    Expect(!record._tutorial.empty(), noSuchRow);
    Send<WWWTestTutorial>(record, button);
}

void AddStorage(const TestForm& form, UIButton& button) {
    TestStorageReq record;
    record._itemId = form.Number("Input1");
    record._count = form.LongNumber("Input2");
    record._mailId = form.Number("Input3");
    Send<WWWTestStorage>(record, button);
}

template <class Request, class Record>
void ChangeMission(const TestForm& form, UIButton& button) {
    Record record;
    record._missionGroupId = form.Number("Input1");
    record._missionListId = form.Number("Input2", 0);
    Expect(HasRow<DesignMission>(record._missionGroupId), "존재하지 않는 미션");
    Send<Request>(record, button);
}

void CopyUser(const TestForm& form, UIButton& button) {
    TestCopyUserReq record;
    record._userKey = form.Text("Input3");
    if (Utf8::Count16(record._userKey) > 64) return InstanceMsg::AddMsg("userKey 의 길이는 64자를 넘을수 없습니다.");
    record._isLive = form.Text("Input1") == "1";
    record._userId = record._userKey.empty() ? form.Number("Input2") : form.Number("Input2", 0);
    record._SelectedGameServer = form.TryNumber("Input5").value_or(1);
    Send<WWWTestCopyUser>(record, button);
}

struct Form {
    PopupDevelopTestInput::InputType type;
    void (*submit)(const TestForm&, UIButton&);
    std::array<const char*, firstMagicInput> hints;  // an input without a hint is hidden
    bool hasMagic = false;                           // whether the last six inputs are for talents
};

using Type = PopupDevelopTestInput::InputType;
constexpr Form forms[] = {
    {Type::GuestLogin, [](auto& form, auto&) { LogIn(form, false); }, {""}},
    {Type::GuestLoginLocal, [](auto& form, auto&) { LogIn(form, true); }, {""}},
    {Type::AddItem, AddItem, {"ItemID를 입력하세요. 미입력시,모든캐릭터가 제공됨", "ItemCount를 입력하세요."}},
    {Type::CharTest, CharTest, {"비어 있지 않으면 풀강"}},
    {Type::AddChar,
     AddChar,
     {"CharID 입력하세요. 미입력시,모든캐릭터가 제공됨", "등급(별) 입력하세요.", "Char Level 입력하세요.",
      "Char Enchant Level 입력하세요."},
     true},
    {Type::SetTeamLevelExp, ChangeExp<false>, {"셋팅할 팀레벨 경험치를 입력하세요."}},
    {Type::AddTeamLevelExp, ChangeExp<true>, {"획득 팀레벨 경험치량을 입력하세요."}},
    {Type::GetRelic, GetRelic<false>, {"유물 아이디를 입력하세요", "유물 등급을 입력하세요"}},
    {Type::GetAllRelic, GetRelic<true>, {"유물 등급을 입력하세요"}},
    {Type::ClearStage, ClearStage, {"월드 ID 를 입력하세요", "Stage 입력하세요.", "유물 등급을 입력하세요"}},
    {Type::ResetStage, ResetStage, {"월드 Id 입력 (0 전체 초기화)"}},
    {Type::AllUpgradeLevel, AllUpgradeLevel, {"업그레이드 Level"}},
    {Type::UpgradeLevel, UpgradeLevel, {"업그레이드 ID 를 입력하세요", "Level 을 입력하세요."}},
    {Type::TutorialReset, TutorialReset, {"튜토리얼 Id 입력 -1은 전체 초기화"}},
    {Type::AddStorage, AddStorage, {"itemId 입력하세요.", "수량을 입력하세요", "mailBox Id를 입력하세요"}},
    {Type::MissionReset, ChangeMission<WWWTestMissionReset, TestMissionResetReq>, {"MissionGroupId", "MissionListId"}},
    {Type::MissionClear, ChangeMission<WWWTestMissionClear, TestMissionClearReq>, {"MissionGroupId", "MissionListId"}},
    {Type::SetCharacterMagic, SetCharacterMagic, {"CharID 입력하세요"}, true},
    {Type::CopyUser,
     CopyUser,
     {"isLive (라이브 계정 복사는 1, 같은 서버 복사는 0)", "userId", "userKey (길이 64자 제한)",
      "master 라고 입력 (현재는 master 에서만 작동 되게 막아둠)", ""}},
};

void FitWindow(SceneObject& window, UIGrid& inputs) {
    constexpr float width = 660, titleAndButton = 220, buttonBelow = 32;
    inputs.Reposition();
    const float height = inputs.cellHeight * static_cast<float>(inputs.ChildList().size());
    window.Need<WindowFrame>().SetSize({width, height + titleAndButton});
    window.Child("OK").SetPosition({0, -height / 2 - buttonBelow});
}

const Form& FormOf(Type type) {
    const auto* form = std::ranges::find(forms, type, &Form::type);
    if (form == std::end(forms)) throw std::invalid_argument("there is no form of that type");
    return *form;
}

}  // namespace

void PopupDevelopTestInput::InitPopup(InputType type) {
    _inputType = type;
    Fill::Text(Object(), "Title", EnumName(type));

    SceneObject& inputs = Object().Child("InputSet");
    Util::ActiveChild(inputs, false);
    auto show = [&](int number, std::string hint) {
        Fill::Show(inputs, InputName(number), true).Need<UIInput>().SetHint(std::move(hint));
    };
    const Form& form = FormOf(type);
    for (int i = 0; i < std::ssize(form.hints) && form.hints[i]; ++i) show(i + 1, form.hints[i]);
    if (form.hasMagic)
        for (int input = firstMagicInput; input <= lastInput; ++input)
            show(input, fmt::format("잠재력{}", input - firstMagicInput + 1));

    FitWindow(Object(), inputs.Need<UIGrid>());
}

void PopupDevelopTestInput::Message(UIButton& button) {
    if (button.Name() == "Close") return PopupManager::Instance().Close(Object());
    if (button.Name() == "OK") return Submit(button);
}

void PopupDevelopTestInput::Submit(UIButton& button) try {
    FormOf(_inputType).submit(TestForm(Object().Child("InputSet")), button);
} catch (const TestForm::Mistake& mistake) {
    TestForm::Show(mistake);
}
