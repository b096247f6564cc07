#include "client/program/GameSteps.h"

#include "base/numbers/Random.h"
#include "base/text/FileNames.h"
#include "base/time/Clock.h"
#include "base/time/GameClock.h"
#include "client/battle/Battle.h"
#include "client/connection/CheckRequestSpanTime.h"
#include "client/connection/WebConnector.h"
#include "client/frame/windows/PopupHistory.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/menu/notices/Tutorial.h"
#include "client/player/BattleInfo.h"
#include "client/player/Global.h"
#include "client/player/belongings/PartyManager.h"
#include "client/program/Holdings.h"
#include "client/program/MemorySteps.h"
#include "client/program/Program.h"
#include "client/program/RowsInSteps.h"
#include "client/program/ServerProcess.h"
#include "client/stages/entry/PopupStageInfo.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/device/Device.h"
#include "engine/files/Files.h"
#include "engine/objects/Scenes.h"
#include "engine/steps/Steps.h"
#include "engine/steps/StepsFailure.h"
#include "engine/steps/StepsLine.h"
#include "engine/steps/StepsSkim.h"
#include "engine/steps/StepsTidy.h"
#include "engine/web/Web.h"
#include "phone/PhoneAnswers.h"
#include "protocol/requests/WWWParam.h"
#include "protocol/wire/Envelope.h"
#include "protocol/wire/Json.h"
#include "tables/TableManager.h"
#include "tables/common/DesignLanguage.h"

namespace {

constexpr int quietFrames = 20;  // longer than the short delays between one event and the next

std::string TellServer(const std::string& path, const std::string& text) {
    auto request = Web::Post(Program::ServerUrl() + "/control/" + path, text);
    Steps::Wait([&] { return request->IsDone(); });
    if (!request->IsSuccess()) throw StepsFailure("the server refuses: {}", request->Failure());
    return request->Body();
}

bool IsBusy() {
    if (!WebConnector::GetClearState() || SceneDirector::Instance().IsChangeScene()) return true;
    auto isMoving = [](ClipPlayer* clips) { return clips->IsPlaying("Open") || clips->IsPlaying("Close"); };
    return std::ranges::any_of(Scenes::Current().AllBelow<ClipPlayer>(false), isMoving);
}

void WaitIdle(Steps&, StepsLine& line) {
    int quiet = 0;
    Steps::Wait([&] { return (quiet = IsBusy() ? 0 : quiet + 1) > quietFrames; },
                line.Number("the time", Steps::maxWait));
}

void Seed(Steps&, StepsLine& line) {
    const int seed = line.Count("the seed", INT32_MAX);
    TellServer("seed", std::to_string(seed));
    Util::SetRandomSeed(seed);
}

void Skip(Steps&, StepsLine& line) {
    static constexpr std::pair<std::string_view, int64_t> units[] = {
        {"second", 1}, {"minute", 60}, {"hour", 3600}, {"day", 86400}};
    const int count = line.Count("the number", 1'000'000);
    const std::string word = line.Word("the unit");
    auto unit = std::ranges::find_if(units, [&](auto& each) { return word.starts_with(each.first); });
    if (unit == std::end(units)) throw StepsFailure("{} is not a unit of time", word);
    Clock::Advance(TimeSpan(count * unit->second * TimeSpan::ticksPerSecond));
}

void SetDate(Steps&, StepsLine& line) {
    auto date = DateTime::TryParse(line.Text("the date"), "yyyy-MM-dd HH:mm");
    if (!date) throw StepsFailure("a date must look like 2024-03-08 04:59");
    Clock::Hold(Clock::UtcNow() + (*date - Util::GetCurrentTime()));
}

// Returns a request with the given fields and those that every request has.
std::string AsRequest(const std::string& fields) {
    if (!Json(fields).IsObject()) throw StepsFailure("the fields must be in braces");
    std::string record = Json::Write(WWWParam{._time = Util::GetCurrentTime(), ._User = {}});
    if (fields.find(':') != fields.npos) record.replace(record.size() - 1, 1, "," + fields.substr(1));
    return Json::Write(Envelope{record, WebConnector::_requestKey});
}

void AskServer(const std::string& path, const std::string& fields) {
    if (auto result = TellServer(path, AsRequest(fields)); result != "1")
        throw StepsFailure("the answer is {}", result);
}

void Server(Steps&, StepsLine& line) {
    const std::string path = line.Word("the path"), text = line.IsAtEnd() ? "{}" : line.Text("the text");
    if (path.starts_with("as/"))
        AskServer(path, text);
    else
        TellServer(path, text);
}

void EndTutorials(Steps&, StepsLine&) {
    std::string saves;
    for (int tutorial = 1; tutorial < static_cast<int>(Tutorial::Max); ++tutorial)
        saves += fmt::format(R"({}{{"_type": {}, "_value": "1"}})", tutorial > 1 ? "," : "",
                             ClientSave::Tutorial + tutorial);
    AskServer("as/ClientSave", fmt::format(R"({{"_clientSaves": [{}]}})", saves));
}

ServerProcess& OwnServer() {
    if (!Program::OwnServer()) throw StepsFailure("this is not the game's own server");
    return *Program::OwnServer();
}

// A server that has been told to die may still be running, so kill it first.
void StartServerAgain(Steps&, StepsLine&) {
    OwnServer().Kill();
    OwnServer().Revive();
}

// Restarts the server whenever it has died, as Program::Run does when the game is played.
class ServerKeeper : public Persistent<ServerKeeper> {
public:
    void Update() override { OwnServer().Revive(); }
};

void GoToTitle(Steps&, StepsLine&) {
    WebConnector::Stop();
    CheckRequestSpanTime::CheckDicClear();
    SceneDirector::Instance().ForceChangeScene("Title", SceneDirector::LoadingType::Fade);
    Steps::Wait([] { return Scenes::ActiveName() == "Title"; });
}

void TellPhone(Steps&, StepsLine& line) {
    const std::string service = line.Word("the service");
    PhoneAnswers::Tell(service, line.Text("the answers"));
}

void ExpectSent(Steps&, StepsLine& line) {
    const std::string count = TellServer("count/" + line.Word("the request"), "");
    if (count != line.Word("the number")) throw StepsFailure("it was sent {} times", count);
}

void BeginBattle(Steps&, StepsLine& line) {
    const int stageId = line.Count("the stage's id", INT32_MAX);
    std::vector<int> items;
    while (!line.IsAtEnd()) items.push_back(line.Count("an item", INT32_MAX));
    BattleInfo::Instance().SetStage(stageId, items);
    Battle::Begin();
    Steps::Wait([] { return !SceneDirector::Instance().IsChangeScene(); });
}

void TakeParty(Steps&, StepsLine& line) {
    Party party{._slot = PartyManager::Instance().GetCurrentPartySlot(), ._charIdxList = {}};
    while (!line.IsAtEnd())
        party._charIdxList.push_back(
            Global::Instance()._inventory._char.FindCharacter(line.Count("a hero", INT32_MAX))->_idx);
    PartyManager::Instance().SetParty(party);
}

void OfferRepeats(Steps&, StepsLine&) {
    PopupManager::Instance().GetPopup<PopupStageInfo>()->Child("StageRepeat").SetActive(true);
}

void PrintWindows(Steps&, StepsLine&) {
    constexpr std::string_view prefix = "Prefab_Popup_";
    std::vector<std::string> opened, missed;
    for (auto& file : Files::List("Popup/")) {
        const std::string name = Util::GetPureFileName(Util::GetFileName(file));
        if (!name.starts_with(prefix)) continue;
        const std::string popup = name.substr(prefix.size());
        if (const int times = PopupHistory::Instance().TimesOpened(name))
            opened.push_back(fmt::format("{}:{}", popup, times));
        else
            missed.push_back(popup);
    }
    fmt::print("opened: {}\nnot opened: {}\n", fmt::join(opened, " "), fmt::join(missed, " "));
}

bool IsTextId(int number) {
    auto texts = TableManager::Find<DesignLanguage>();
    return texts && texts->GetData(number);
}

bool IsTranslation(std::string_view shown, std::string_view english) {
    auto texts = TableManager::Find<DesignLanguage>();
    auto fits = [&](auto& text) { return text->_value_english == english && text->_value() == shown; };
    return texts && std::ranges::any_of(texts->_data, fits);
}

}  // namespace

void AddGameSteps() {
    Steps::Add("wait idle", WaitIdle);
    Steps::Add("close popups", [](Steps&, StepsLine&) { PopupManager::Instance().CloseAllPopup(); });
    Steps::Add("seed", Seed);
    Steps::Add("skip", Skip);
    Steps::Add("date", SetDate);
    Steps::Add("server", Server);
    Steps::Add("server dies", [](Steps&, StepsLine&) { OwnServer().Kill(); });
    Steps::Add("server starts again", StartServerAgain);
    Steps::Add("server keeps starting", [](Steps&, StepsLine&) { ServerKeeper::Instance(); });
    Steps::Add("to the title", GoToTitle);
    Steps::Add("phone", TellPhone);
    Steps::Add("iphone", [](Steps&, StepsLine&) { Device::SetIPhone(true); });
    Steps::Add("expect sent", ExpectSent);
    Steps::Add("note holdings", NoteHoldings);
    Steps::Add("expect holdings", ExpectHoldings);
    Steps::Add("expect payments", ExpectPayments);
    AddMemorySteps();
    AddRowsToSteps();
    Steps::Add("battle", BeginBattle);
    Steps::Add("party", TakeParty);
    Steps::Add("no tutorials", EndTutorials);
    Steps::Add("offer repeats", OfferRepeats);
    Steps::Add("windows", PrintWindows);
    StepsTidy::isTextId = IsTextId;
    StepsSkim::isTranslation = IsTranslation;
}
