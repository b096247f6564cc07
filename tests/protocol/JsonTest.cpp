#include <gtest/gtest.h>
#include "protocol/wire/Json.h"

#include "base/Fields.h"
#include "protocol/progress/spare/RankingFunc.h"
#include "protocol/requests/Version.h"

namespace {

struct Skill {
    enum class eType { None, Fire = 7 };

    int64_t _idx = 0;
    eType _type = eType::None;

    FIELDS(_idx, _type)
};

struct BaseRecord {
    std::string _name = "initial";
    std::vector<int64_t> _counts = {1};

    FIELDS(_name, _counts)
};

struct Hero : BaseRecord {
    uint8_t _grade = 3;
    bool _isNew = false;
    float _rate = 0;
    double _seconds = 0;
    DateTime _time;
    Skill _skill;
    std::vector<Shared<Skill>> _skills;
    std::vector<bool> _rewards;
    std::optional<int> _slot;
    OrderedMap<Skill::eType, int> _levels;
    OrderedMap<std::string, int> _marks;
    int _cache = 5;  // isn't written

    MORE_FIELDS(BaseRecord, _grade, _isNew, _rate, _seconds, _time, _skill, _skills, _rewards, _slot, _levels, _marks)
};

struct Purchase {
    int _count = 0;

    bool IsMixed() const { return _count > 1; }

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        f("_count", self._count);
        f("_isMixed", self.IsMixed());
    }
};

std::string ErrorOf(std::string_view text) {
    try {
        Json::Read<Hero>(text);
    } catch (const std::exception& error) {
        return error.what();
    }
    return "none";
}

}  // namespace

TEST(Json, WritesCompactTextByTheWireRules) {
    Hero hero;
    hero._name = "a \"b\"\n\xC3\xA9";
    hero._grade = 200;
    hero._rate = 0.1f;
    hero._seconds = 2;
    hero._time = DateTime(2024, 2, 29, 9, 5, 0, 250).WithMark(DateTime::Mark::Universal);
    hero._skill = {9007199254740993, Skill::eType::Fire};
    hero._skills = {MakeShared<Skill>(), {}};
    hero._rewards = {true, false};
    hero._levels[Skill::eType::Fire] = 2;
    hero._marks["\""] = 1;
    EXPECT_EQ(Json::Write(hero),
              "{\"_name\":\"a \\\"b\\\"\\n\xC3\xA9\",\"_counts\":[1],\"_grade\":200,\"_isNew\":false,\"_rate\":0.1,"
              "\"_seconds\":2.0,\"_time\":\"2024-02-29T09:05:00.25Z\","
              "\"_skill\":{\"_idx\":9007199254740993,\"_type\":7},\"_skills\":[{\"_idx\":0,\"_type\":0},null],"
              "\"_rewards\":[true,false],\"_slot\":null,\"_levels\":{\"7\":2},\"_marks\":{\"\\\"\":1}}");

    EXPECT_EQ(Json::Write(Vorlith::Version()),
              R"({"CLIENT_FORCED_VERSION":1,"CLIENT_MAJOR_VERSION":1,"CLIENT_MIDDLE_VERSION":21,)"
              R"("CLIENT_MINOR_VERSION":0,"XML_CRC":0,"XML_CRC_ANDROID":0,"XML_CRC_IOS":0})");
    EXPECT_EQ(Json::Write(DateTime()), R"("0001-01-01T00:00:00")");
    EXPECT_EQ(Json::Write(std::vector<Skill>()), "[]");
    EXPECT_EQ(Json::Write(1e20), "1e+20");
    EXPECT_EQ(Json::Write(std::vector{Decimal(3), *Decimal::TryParse("-0.150")}), "[3.0,-0.150]");
    EXPECT_THROW(Json::Write(std::numeric_limits<double>::quiet_NaN()), std::exception);
}

TEST(Json, WritesTheFieldsOfTheBaseFirst) {
    RankingFunc::RankingTower row;
    row._rank = 1, row._userId = 7, row._point = 30, row._name = "Pim", row._userName = "pim";
    EXPECT_EQ(Json::Write(row), R"({"_rank":1,"_userId":7,"_point":30,"_name":"Pim","_userName":"pim"})");
    EXPECT_EQ(Json::Write(RankingFunc::RankingDataWithoutUserName()),
              R"({"_rank":0,"_userId":0,"_point":0,"_name":""})");
}

TEST(Json, ReadsBackWhatItWrote) {
    Hero hero;
    hero._counts = {INT64_MIN, INT64_MAX};
    hero._rate = 1.0f / 3;
    hero._seconds = 1e300;
    hero._time = DateTime::MaxValue;
    hero._slot = -4;
    hero._skills = {MakeShared<Skill>(Skill{1, Skill::eType::Fire}), {}, MakeShared<Skill>(Skill{2, Skill::eType(40)})};
    hero._rewards = {false, true};
    hero._levels = {{Skill::eType::Fire, 3}, {Skill::eType::None, 4}};
    hero._marks = {{"b", 1}, {"a", 2}};
    const std::string text = Json::Write(hero);
    const Hero copy = Json::Read<Hero>(text);
    EXPECT_EQ(Json::Write(copy), text);
    EXPECT_EQ(copy._rate, hero._rate);
    EXPECT_EQ(copy._counts, hero._counts);
    EXPECT_EQ(copy._time, hero._time);
    EXPECT_EQ(Json::Read<Decimal>("0.1").ToString(), "0.1");
    EXPECT_EQ(Json::Read<Decimal>("9007199254740993").ToString(), "9007199254740993");
}

TEST(Json, MembersMayComeInAnyOrderOrNotAtAll) {
    const Hero hero = Json::Read<Hero>(R"( {"_skill": {"_type": 7, "new": {"x": [1]}, "_idx": 12}, "_grade": 4,
        "_cache": 8, "unknown": [], "_counts": null, "_slot": null, "_seconds": 3, "_time": "2024-01-31 09:00:07"} )");
    EXPECT_EQ(hero._skill._idx, 12);
    EXPECT_EQ(hero._skill._type, Skill::eType::Fire);
    EXPECT_EQ(hero._grade, 4);
    EXPECT_EQ(hero._seconds, 3.0);
    EXPECT_EQ(hero._time, DateTime(2024, 1, 31, 9, 0, 7));
    EXPECT_EQ(hero._name, "initial") << "absent";
    EXPECT_TRUE(hero._counts.empty()) << "null";
    EXPECT_EQ(hero._cache, 5) << "not in the list of fields";
}

TEST(Json, ComputedFieldsAreSentAndNeverRead) {
    EXPECT_EQ(Json::Write(Purchase{2}), R"({"_count":2,"_isMixed":true})");
    EXPECT_FALSE(Json::Read<Purchase>(R"({"_count":1,"_isMixed":true})").IsMixed());
}

TEST(Json, ErrorsNameTheField) {
    const std::pair<const char*, const char*> cases[] = {
        {R"({"_name":5})", "Hero._name must be a text"},
        {R"({"_grade":"5"})", "Hero._grade must be a whole number from 0 to 255"},
        {R"({"_grade":256})", "Hero._grade"},
        {R"({"_grade":1.5})", "Hero._grade"},
        {R"({"_isNew":1})", "Hero._isNew"},
        {R"({"_seconds":"1"})", "Hero._seconds"},
        {R"({"_time":"2024-02-30 09:00:00"})", "Hero._time must be a date and time"},
        {R"({"_seconds":1e999})", "Hero._seconds"},
        {R"({"_rate":1e300})", "Hero._rate"},
        {R"({"_levels":{"a":1}})", "Hero._levels"},
        {R"({"_skill":[]})", "Hero._skill must be an object"},
        {R"({"_skills":{}})", "Hero._skills must be a list"},
        {R"({"_skills":[{"_idx":1},{"_idx":9223372036854775808}]})", "Skill._idx"},
        {R"({"_skills":[7]})", "Hero._skills must be an object"},
        {R"([])", "Hero must be an object"},
        {R"({"_grade":4)", "Malformed JSON"},
        {R"({"_grade":4}x)", "Malformed JSON"},
        {"", "Malformed JSON"},
    };
    for (const auto& [text, message] : cases) EXPECT_TRUE(ErrorOf(text).starts_with(message)) << text << ErrorOf(text);
    EXPECT_TRUE(ErrorOf(std::string(100'000, '[')).starts_with("Malformed JSON"));
}
