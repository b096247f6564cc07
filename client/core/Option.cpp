#include "client/core/Option.h"

#include "base/codes/TextCode.h"
#include "base/numbers/Numbers.h"
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignItem.h"

namespace {

constexpr std::string_view savedUserKey = "SaveUserKey";

// The stored value of a special mission is its progress plus one of these numbers.
constexpr int newMission = 10'000;
constexpr int seenMission = 20'000;

Option::AccountHooks accountHooks;

// A key of the preferences, built without allocating memory.
class Key {
public:
    template <class... Parts>
    explicit Key(fmt::format_string<Parts...> form, Parts&&... parts) {
        fmt::format_to(std::back_inserter(_text), form, std::forward<Parts>(parts)...);
    }
    operator std::string_view() const { return {_text.data(), _text.size()}; }

private:
    fmt::memory_buffer _text;
};

Key OptionKey(std::string_view name) {
    return Key("Option_{}", name);
}

Key OptionKey(Option::OptionType option, auto id) {
    return Key("Option_{}_{}", EnumName(option), id);
}

Key SpecialMissionKey(int id) {
    return Key("Option_SpecialMission_{}", id);
}

Key TutorialKey(Option::TutorialData data) {
    return Key("Tutorial_{}", EnumName(data));
}

void Store(std::string_view key, std::string_view value) {
    Preferences::SetText(key, value);
    Preferences::Save();
}

void Store(std::string_view key, int value) {
    Preferences::SetInt(key, value);
    Preferences::Save();
}

SupportLanguage::Language Language(Option::OptionType option) {
    return FindEnum<SupportLanguage::Language>(Option::GetOption(option, ""))
        .value_or(SupportLanguage::Language::Unknown);
}

bool IsSpeedUp(int itemId) {
    auto table = TableManager::Find<DesignItem>();
    auto item = table ? table->GetData(itemId) : nullptr;
    return item && item->_useFunctionType == DesignItemData::UseFunctionType::BattlePlay_Speed;
}

}  // namespace

std::string Option::GetOption(OptionType option, std::string_view defaultOption) {
    return GetOption(EnumName(option), defaultOption);
}
int Option::GetOption(OptionType option, int defaultOption) {
    return GetOption(EnumName(option), defaultOption);
}
short Option::GetOption(OptionType option, short defaultOption) {
    return GetOption(EnumName(option), defaultOption);
}
float Option::GetOption(OptionType option, float defaultOption) {
    return Preferences::GetFloat(OptionKey(EnumName(option)), defaultOption);
}
void Option::SetOption(OptionType option, std::string_view value) {
    SetOption(EnumName(option), value);
}
void Option::SetOption(OptionType option, int value) {
    SetOption(EnumName(option), value);
}
void Option::SetOption(OptionType option, float value) {
    Preferences::SetFloat(OptionKey(EnumName(option)), value);
    Preferences::Save();
}

std::string Option::GetOption(std::string_view option, std::string_view defaultOption) {
    return Preferences::GetText(OptionKey(option), defaultOption);
}
int Option::GetOption(std::string_view option, int defaultOption) {
    return Preferences::GetInt(OptionKey(option), defaultOption);
}
short Option::GetOption(std::string_view option, short defaultOption) {
    return static_cast<short>(GetOption(option, int{defaultOption}));
}
void Option::SetOption(std::string_view option, std::string_view value) {
    Store(OptionKey(option), value);
}
void Option::SetOption(std::string_view option, int value) {
    Store(OptionKey(option), value);
}

SupportLanguage::Language Option::GetLanguage() {
    return Language(OptionType::Language);
}
void Option::SetLanguage(SupportLanguage::Language language) {
    SetOption(OptionType::Language, EnumName(language));
}
SupportLanguage::Language Option::GetLanguageOrg() {
    return Language(OptionType::LanguageOrg);
}
void Option::SetLanguageOrg(SupportLanguage::Language language) {
    SetOption(OptionType::LanguageOrg, EnumName(language));
}

bool Option::GetOptionEnableSound() {
    return GetOption(OptionType::EnableSound, true);
}
void Option::SetOptionEnableSound(bool enabled) {
    SetOption(OptionType::EnableSound, enabled);
}
bool Option::GetOptionEnablePush() {
    return GetOption(OptionType::EnablePush, true);
}
void Option::SetOptionEnablePush(bool enabled) {
    SetOption(OptionType::EnablePush, enabled);
}

int Option::GetOptionHiddenStageEffect(int stageId) {
    return Preferences::GetInt(OptionKey(OptionType::HiddenStageOpenEffectFlag, stageId));
}
void Option::SetOptionHiddenStageEffect(int stageId) {
    Store(OptionKey(OptionType::HiddenStageOpenEffectFlag, stageId), 1);
}
void Option::SetOptionHiddenStageEffectOff(int stageId) {
    Store(OptionKey(OptionType::HiddenStageOpenEffectFlag, stageId), -1);
}

int Option::GetOptionWorldOpen(int worldId) {
    return Preferences::GetInt(OptionKey(OptionType::OpenWorldId, worldId));
}
void Option::SetOptionWorldOpen(int worldId) {
    Store(OptionKey(OptionType::OpenWorldId, worldId), 1);
}

bool Option::GetOptionInGameItem(int itemId) {
    return Preferences::GetInt(OptionKey(OptionType::InGameItemAuto, itemId), IsSpeedUp(itemId)) != 0;
}
void Option::SetOptionInGameItem(int itemId, bool isAuto) {
    Store(OptionKey(OptionType::InGameItemAuto, itemId), isAuto);
}

bool Option::IsOpenContent(OpenContentType type) {
    return Preferences::GetInt(OptionKey(OptionType::OpenContent, EnumName(type))) == 1;
}
void Option::SetOpenContent(OpenContentType type, bool save) {
    if (save != IsOpenContent(type)) Store(OptionKey(OptionType::OpenContent, EnumName(type)), save);
}

int Option::GetOptionAuctionGrade(OptionType option, int slot, int defaultOption) {
    return Preferences::GetInt(Key("Option_{}{}", EnumName(option), slot), defaultOption);
}
void Option::SetOptionAuctionGrade(OptionType option, int slot, int value) {
    Store(Key("Option_{}{}", EnumName(option), slot), value);
}

void Option::SetSpecialMissionNew(int specialMissionId, int lastCriteriaVal, bool isNew) {
    Store(SpecialMissionKey(specialMissionId), lastCriteriaVal + (isNew ? newMission : seenMission));
}
int Option::GetNewSpecialMission(int specialMissionId, bool& isNew) {
    Key key = SpecialMissionKey(specialMissionId);
    int mark = Preferences::GetInt(key);
    if (mark <= 0) return Store(key, 0), 0;
    isNew = mark < seenMission;
    return mark - (isNew ? newMission : seenMission);
}

int Option::GetTutorialData(TutorialData data) {
    return ParseNumber<int32_t>(Preferences::GetText(TutorialKey(data), "0"));
}
void Option::SetTutorialData(TutorialData data) {
    Store(TutorialKey(data), std::to_string(GetTutorialData(data) + 1));
}
void Option::ClearTutorialData() {
    Store(TutorialKey(TutorialData::ReportCount), "0");
}

void Option::StoreObject(std::string_view name, std::string_view bytes) {
    Store(name, Util::ToBase64(bytes));
}
std::optional<std::string> Option::LoadObject(std::string_view name) {
    return Preferences::Has(name) ? std::optional(Util::FromBase64(Preferences::GetText(name))) : std::nullopt;
}

void Option::DeleteAll() {
    Preferences::DeleteAll();
    Preferences::Save();
}

void Option::ChangeAccount(std::string_view userKey) {
    if (userKey.empty() || Preferences::GetText(savedUserKey) == userKey) return;

    using enum OptionType;
    std::pair<OptionType, int> numbers[] = {{Original_Screen_Width, Device::ScreenWidth()},
                                            {Original_Screen_Height, Device::ScreenHeight()},
                                            {LowQuality, 0},
                                            {ScreenSleep, 0},
                                            {EnableSound, 1}};  // kept, because the volumes are kept, too
    std::pair<OptionType, std::string> texts[] = {{LoginID, ""}, {GoogleID, ""}, {AppleID, ""}, {ServicesPolicy, ""}};
    const std::string firstOpened = GetOption(FirstOpenDateTime, "");
    for (auto& [option, value] : numbers) value = GetOption(option, value);
    for (auto& [option, value] : texts) value = GetOption(option, value);

    // A guest's login is the only way back to the account. So all changes are saved together, and the file on the disk
    // always contains the login.
    Preferences::Group savedAsOne;
    DeleteAll();
    for (auto& [option, value] : numbers) SetOption(option, value);
    for (auto& [option, value] : texts) SetOption(option, value);
    if (!firstOpened.empty()) SetOption(FirstOpenDateTime, firstOpened);
    SetOption(Android_Permission, "TRUE");
    Store(savedUserKey, userKey);
    accountHooks.saveVolumes();
    accountHooks.resetLanguage();
}

void Option::SetAccountHooks(AccountHooks hooks) {
    accountHooks = std::move(hooks);
}
