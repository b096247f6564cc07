#include <gtest/gtest.h>
#include "client/core/Percentage.h"
#include "client/core/SupportLanguageList.h"
#include "client/core/SystemLanguageHelper.h"
#include "client/core/spare/TextList.h"
#include "engine/device/Device.h"
#include "support/LogLines.h"
#include "support/TestFolder.h"

TEST(SupportLanguageList, UsesTheDevicesLanguageOrEnglish) {
    using enum SupportLanguage::Language;
    TestFolder folder;
    LogLines log;
    struct {
        const char* locale;
        SupportLanguage::Language language;
        const char* code;
    } cases[] = {
        {"ko_KR", Korean, "ko"},
        {"en_US", English, "en"},
        {"hi_IN", Hindi, "hi"},
        {"zh_TW", Chinese, "zh"},
        {"zh_CN.UTF-8", Chinese_Simple, "zh"},
        {"zh", Chinese, "zh"},
        {"pt_BR", Portuguese, "pt"},
        {"sv_SE", English, "sv"},
        {"C", English, ""},
    };
    for (auto& [locale, language, code] : cases) {
        Device::Start({.dataFolder = folder.path, .locale = locale, .isOffscreen = true});
        EXPECT_EQ(SupportLanguageList::GetCurrentSystemLanguage(), language) << locale;
        EXPECT_EQ(SystemLanguageHelper::GetLocale(), code);
    }
    Device::Start({.dataFolder = folder.path, .locale = "en_US", .isEditor = true, .isOffscreen = true});
    EXPECT_EQ(SupportLanguageList::GetCurrentSystemLanguage(), Korean) << "in the editor";
    EXPECT_EQ(SupportLanguageList::GetLocale(), "en_US");
}

TEST(Percentage, FollowsTheRulesOfTheLanguage) {
    using enum SupportLanguage::Language;
    struct {
        SupportLanguage::Language language;
        TextArgument number;
        const char* text;
    } cases[] = {
        {English, 25, "25%"},      {English, -70, "-70%"},           {Russian, 25, "25%"},         {Unknown, 25, "25%"},
        {German, 25, "25\u00a0%"}, {French, 12.5f, "12.5\u00a0%"},   {Spanish, -70, "-70\u00a0%"}, {Turkish, 25, "%25"},
        {Turkish, -70, "-%70"},    {Turkish, "  0.500", "  %0.500"},
    };
    for (auto& [language, number, text] : cases) EXPECT_EQ(Percentage(number, language), text);
}

TEST(TextList, PicksTheRegionsWording) {
    for (auto [locale, suffix] : {std::pair{"DE_DE", "_eu"},
                                  {"ES_MX", "_eu"},
                                  {"PT_BR", "_eu"},
                                  {"KO_KR", "_kor"},
                                  {"JA_JP", "_jp"},
                                  {"EN_US", "_eng"},
                                  {"", "_eng"}})
        EXPECT_EQ(TextList::Suffix(locale), suffix) << locale;
}
