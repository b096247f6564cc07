#pragma once

#include <concepts>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "base/text/SupportLanguage.h"
#include "client/core/OpenContentType.h"
#include "protocol/wire/Json.h"

// Settings and flags that are stored on this device, not on the server. Every setter saves at once.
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

    // GetOption returns `defaultOption` if the option isn't set. Read an option as the type with which it was stored; a
    // bool is stored as 1 or 0.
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

    // Options with a name that the caller chooses.
    static std::string GetOption(std::string_view option, std::string_view defaultOption);
    static int GetOption(std::string_view option, int defaultOption);
    static short GetOption(std::string_view option, short defaultOption);
    static void SetOption(std::string_view option, std::string_view value);
    static void SetOption(std::string_view option, int value);

    // GetLanguage returns Unknown until a language has been chosen. GetLanguageOrg returns the language that the game
    // took from the device, even if the player has chosen another one since.
    static SupportLanguage::Language GetLanguage();
    static void SetLanguage(SupportLanguage::Language language);
    static SupportLanguage::Language GetLanguageOrg();
    static void SetLanguageOrg(SupportLanguage::Language language);

    static bool GetOptionEnableSound();
    static void SetOptionEnableSound(bool enabled);
    static bool GetOptionEnablePush();
    static void SetOptionEnablePush(bool enabled);

    // Flags for single stages, worlds, items and menus.
    static int GetOptionHiddenStageEffect(int stageId);  // 1 after the effect was shown, -1 after a reset
    static void SetOptionHiddenStageEffect(int stageId);
    static void SetOptionHiddenStageEffectOff(int stageId);
    static int GetOptionWorldOpen(int worldId);
    static void SetOptionWorldOpen(int worldId);
    // Whether the item is selected automatically for each battle. By default, only speed-ups are.
    static bool GetOptionInGameItem(int itemId);
    static void SetOptionInGameItem(int itemId, bool isAuto);
    static bool IsOpenContent(OpenContentType type);
    static void SetOpenContent(OpenContentType type, bool save);
    static int GetOptionAuctionGrade(OptionType option, int slot, int defaultOption);
    static void SetOptionAuctionGrade(OptionType option, int slot, int value);

    // Stores the player's progress in a special mission, up to 9999, and whether the mission is new.
    static void SetSpecialMissionNew(int specialMissionId, int lastCriteriaVal, bool isNew);
    static int GetNewSpecialMission(int specialMissionId, bool& isNew);  // doesn't change isNew if nothing is stored

    static int GetTutorialData(TutorialData data);
    static void SetTutorialData(TutorialData data);  // adds 1 to the counter
    static void ClearTutorialData();

    // Stores a whole record or collection under a name of its own. Load throws if something else is stored there.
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

    // To be called after a login. If the account has changed, deletes the previous player's settings, and keeps only
    // what belongs to the device, the logins and the accepted terms. If the change is interrupted, either the old or
    // the new state remains. Does nothing if userKey is empty.
    static void ChangeAccount(std::string_view userKey);

    // What higher layers do during an account change, after the options have been deleted.
    struct AccountHooks {
        std::function<void()> saveVolumes;    // saves the current volumes
        std::function<void()> resetLanguage;  // returns to the device's language
    };
    static void SetAccountHooks(AccountHooks hooks);

private:
    static void StoreObject(std::string_view name, std::string_view bytes);
    static std::optional<std::string> LoadObject(std::string_view name);
};
