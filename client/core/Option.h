#pragma once

#include <concepts>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "base/text/SupportLanguage.h"
#include "client/core/OpenContentType.h"
#include "protocol/wire/Json.h"

// The settings and marks that live on this device and not on the server. Every setter saves at once.
class Option {
public:
    NESTED_ENUM(OptionType, BGMVolume, SEVolume, Original_Screen_Width, Original_Screen_Height, LowQuality, ScreenSleep,
                Language, Android_Permission, LoginID, GoogleID, AppleID, ServicesPolicy, Achievement_Filter_Gold,
                Achievement_Filter_Silver, Achievement_Filter_Bronze, BeginnerMissionUserID, BeginnerMission,
                LastPlayWorld, LastPlayNormalWorld, SelectedConfig, RelicUpgradeAuto, BattleStagePinchScale,
                SummonInfoSwitch, SweepRelicStopGrade, CharacterEnchant_UseItemCheck, HiddenStageOpenEffectFlag = 10000,
                OpenWorldId, UpgradeNew, InGameItemAuto, EnableSound, EnablePush, AchievementNew, RequestStoreReview,
                RequestStoreReviewCount, OpenContent = 20000, FirstOpenDateTime, LanguageOrg, Skin);
    NESTED_ENUM(TutorialData, ReportCount, Size);
    enum class AdsData { countperday, time, zonenumber };

    // An option has the type of its default, which stands in for an absent one. A bool is kept as 1 or 0.
    static std::string GetOption(OptionType option, std::string_view defaultOption);
    static int GetOption(OptionType option, int defaultOption);
    static short GetOption(OptionType option, short defaultOption);
    static float GetOption(OptionType option, float defaultOption);
    static bool GetOption(OptionType option, std::same_as<bool> auto defaultOption) {
        return GetOption(option, int{defaultOption}) == 1;
    }
    static void SetOption(OptionType option, std::string_view value);
    static void SetOption(OptionType option, int value);
    static void SetOption(OptionType option, float value);
    static void SetOption(OptionType option, std::same_as<bool> auto value) { SetOption(option, int{value}); }

    // Options that go by a name of the caller's.
    static std::string GetOption(std::string_view option, std::string_view defaultOption);
    static int GetOption(std::string_view option, int defaultOption);
    static short GetOption(std::string_view option, short defaultOption);
    static void SetOption(std::string_view option, std::string_view value);
    static void SetOption(std::string_view option, int value);

    // Unknown until one was chosen. LanguageOrg is the one that the device had at first.
    static SupportLanguage::Language GetLanguage();
    static void SetLanguage(SupportLanguage::Language language);
    static SupportLanguage::Language GetLanguageOrg();
    static void SetLanguageOrg(SupportLanguage::Language language);

    static bool GetOptionEnableSound();
    static void SetOptionEnableSound(bool enabled);
    static bool GetOptionEnablePush();
    static void SetOptionEnablePush(bool enabled);

    // Marks of single stages, worlds, items and menus.
    static int GetOptionHiddenStageEffect(int stageId);  // 1 once it was shown, -1 after a reset
    static void SetOptionHiddenStageEffect(int stageId);
    static void SetOptionHiddenStageEffectOff(int stageId);
    static int GetOptionWorldOpen(int worldId);
    static void SetOptionWorldOpen(int worldId);
    static bool GetOptionInGameItem(int itemId);  // used in every battle; a speed-up is unless the player said no
    static void SetOptionInGameItem(int itemId, bool isAuto);
    static bool IsOpenContent(OpenContentType type);
    static void SetOpenContent(OpenContentType type, bool save);
    static int GetOptionAuctionGrade(OptionType option, int slot, int defaultOption);
    static void SetOptionAuctionGrade(OptionType option, int slot, int value);

    // How far the player was with a special mission, and whether it is new. Counts up to 9999.
    static void SetSpecialMissionNew(int specialMissionId, int lastCriteriaVal, bool isNew);
    static int GetNewSpecialMission(int specialMissionId, bool& isNew);  // leaves isNew when nothing is known

    static int GetTutorialData(TutorialData data);
    static void SetTutorialData(TutorialData data);  // counts one more
    static void ClearTutorialData();

    // A whole record or collection under a name of its own. Throws when something else is kept there.
    template <class T>
    static void Save(std::string_view name, const T& instance) {
        StoreObject(name, Json::Write(instance));
    }
    template <class T>
    static std::optional<T> Load(std::string_view name) {
        auto text = LoadObject(name);
        return text ? std::optional(Json::Read<T>(*text)) : std::nullopt;
    }

    // Empties the device's preferences, not only the options.
    static void DeleteAll();

    // Another player's settings do not stay on the device: only what belongs to the device, the logins and the accepted
    // terms do. Stopped at any moment, it leaves the old state or the new one. Without a key it does nothing.
    static void ChangeAccount(std::string_view userKey);

    // What the rooms above do within an account change, once the options are gone.
    struct AccountHooks {
        std::function<void()> saveVolumes;    // those in force
        std::function<void()> resetLanguage;  // to the device's
    };
    static void SetAccountHooks(AccountHooks hooks);

private:
    static void StoreObject(std::string_view name, std::string_view bytes);
    static std::optional<std::string> LoadObject(std::string_view name);
};
