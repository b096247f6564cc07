#include "engine/objects/Template.h"

#include <fmt/format.h>

#include "engine/EngineComponents.h"
#include "engine/objects/FieldReader.h"
#include "engine/widgets/UILabel.h"
#include "support/EngineFixture.h"
#include "support/SavedSheet.h"

namespace {

// When created, adds up its own number and those of all adders below it.
class Adder : public Component {
public:
    void Fields(FieldReader& fields) override {
        fields("number", number);
        fields("color", color);
    }
    void Created() override {
        for (auto* adder : Object().AllBelow<Adder>()) sum += adder->number;
    }

    int number = 0, sum = 0;
    Color color;
};

// When created, makes an adder below one of its children.
class Maker : public Component {
public:
    void Created() override { sumAtOnce = Templates::Get("One")->Make(Object().Child("Shelf")).Need<Adder>().sum; }

    int sumAtOnce = 0;
};

class TemplateTest : public EngineFixture {
protected:
    TemplateTest() {
        ComponentTypes::Add<Adder>();
        ComponentTypes::AddTag("adder", {"Adder"});
    }
    SceneObject& Make(const std::string& path) { return Templates::Get(path)->Make(scene); }

    TestContent content;
};

TEST_F(TemplateTest, FieldsAndOtherComponentsAreReadyInCreated) {
    content.Write("Common/Sum.xml", R"(
        <adder name="Sum" number="1" at="3 4" color="#ff000080">
            <object name="Group" active="false"> <adder name="Deep" number="20"/> </object>
            <object name="Bare"> <Adder number="300"/> </object>
        </adder>)");
    auto& made = Make("Common/Sum");
    EXPECT_EQ(made.Get<Adder>()->sum, 321);
    EXPECT_EQ(made.Get<Adder>()->color, Color::Hex(0xff0000, 128 / 255.0f));
    EXPECT_EQ(made.Position(), (Vec2{3, 4}));
    EXPECT_FALSE(made.Child("Group/Deep").IsActive());
    EXPECT_EQ(made.Child("Group/Deep").Get<Adder>()->sum, 20);
    EXPECT_TRUE(log.lines.empty()) << log.lines.front();
}

TEST_F(TemplateTest, ATemplateMadeInCreatedIsFullyCreatedAtOnce) {
    ComponentTypes::Add<Maker>();
    content.Write("One.xml", R"(<adder name="One" number="1"/>)");
    content.Write("Room.xml", R"(<object name="Room"> <Maker/> <object name="Shelf"/> </object>)");
    auto& room = Make("Room");
    EXPECT_EQ(room.Get<Maker>()->sumAtOnce, 1);
    EXPECT_EQ(room.Child("Shelf/One").Get<Adder>()->sum, 1);  // not counted twice
}

TEST_F(TemplateTest, LikeCopiesATemplateAndAppliesChanges) {
    content.Write("Common/Window.xml", R"(
        <object name="Window" at="0 10">
            <adder name="Title" number="1"/>
            <object name="Body"> <adder name="Old" number="2"/> </object>
        </object>)");
    content.Write("Popup.xml", R"(
        <object name="Popup" like="Common/Window" Title.number="5" Body.Old.number="6">
            <object name="Body"> <adder name="New" number="7"/> </object>
            <object name="Inner" like="Common/Window" scale="0.5"/>
        </object>)");
    auto& popup = Make("Popup");
    EXPECT_EQ(popup.Name(), "Popup");
    EXPECT_EQ(popup.Position().y, 10);
    EXPECT_EQ(popup.Child("Title").Get<Adder>()->number, 5);
    EXPECT_EQ(popup.Child("Body").ChildCount(), 2u);
    EXPECT_EQ(popup.Child("Body/Old").Get<Adder>()->number, 6);
    EXPECT_EQ(popup.Child("Inner/Title").Get<Adder>()->number, 1);
    EXPECT_TRUE(log.lines.empty()) << log.lines.front();
}

TEST_F(TemplateTest, SiblingsWithoutANameOrWithTheSameOneStaySeparate) {
    content.Write("Row.xml", R"(<object> <adder number="1"/> <adder number="2"/> <adder name="Star"/> </object>)");
    content.Write("Rows.xml", R"(
        <object like="Row"> <adder number="3"/> <adder name="Star" number="9"/> <Adder/> <Adder/> </object>)");
    auto& rows = Make("Rows");
    std::vector<int> numbers;
    for (auto* row : rows.Children()) numbers.push_back(row->Get<Adder>()->number);
    EXPECT_EQ(numbers, (std::vector<int>{1, 2, 9, 3}));
    EXPECT_EQ(rows.AllBelow<Adder>().size(), 6u);
}

TEST_F(TemplateTest, ACopyHasTheStateOfItsTemplate) {
    content.Write("List.xml", R"(
        <object> <adder name="Row" number="4" active="false"> <object name="Mark"/> </adder> </object>)");
    auto& list = Make("List");
    auto& row = list.Child("Row");
    row.Get<Adder>()->number = 9;
    row.DestroyChildren();
    auto& copy = row.Copy(list);
    EXPECT_EQ(copy.Get<Adder>()->number, 4);
    EXPECT_TRUE(copy.Find("Mark"));
    EXPECT_FALSE(copy.IsActiveSelf());
}

TEST_F(TemplateTest, BadContentIsLoggedOnceAndHarmless) {
    struct Case {
        const char *path, *text, *logged;
    } cases[] = {
        {"Missing", nullptr, "there is no template \"Missing\""},
        {"../Missing", nullptr, "there is no template \"../Missing\""},
        {"Broken", "<object>\n<adder</object>", "Broken.xml, line 2"},
        {"Latin", "<?xml version='1.0' encoding='latin1'?>\n<object name='\xe9\xe9\xe9\xe9'><", "Latin.xml, line 2"},
        {"Loop", R"(<object like="Loop"/>)", "Loop: there is no template \"Loop\""},
        {"Field", R"(<adder name="a" number="x"/>)", "Field: <adder name=\"a\">: number: x"},
        {"Unknown", R"(<adder nunber="1"/>)", "Unknown: <adder name=\"\">: nunber: nothing takes it"},
        {"Tag", "<lantern/>", "Tag: there is no object tag <lantern>"},
        {"Part", "<object><Lantern/></object>", "Part: there is no component <Lantern>"},
        {"Deep", R"(<object Title.number="1"/>)", "Deep: no part takes Title.number=\"1\""},
    };
    for (auto& [path, text, logged] : cases) {
        if (text) content.Write(std::string(path) + ".xml", text);
        log.lines.clear();
        Make(path);
        EXPECT_TRUE(log.Count(logged)) << path;
    }
    log.lines.clear();
    Make("Missing");
    EXPECT_TRUE(log.lines.empty()) << log.lines.front();
}

// Content comes from whichever server the player joins, so it can't be trusted.
TEST_F(TemplateTest, ExcessiveContentIsRejectedOrHarmless) {
    RegisterEngineComponents();
    std::string deep;
    for (int i = 0; i < 10'000; ++i) deep += "<object>";
    for (int i = 0; i < 10'000; ++i) deep += "</object>";
    content.Write("Deep.xml", deep);
    Make("Deep");
    EXPECT_TRUE(log.Count("Deep.xml: elements are nested too deeply"));
    content.Write("Long.xml", "<object>" + deep + deep + "</object>");
    Make("Long");
    EXPECT_TRUE(log.Count("Long.xml: the file is too long"));

    std::string wide;
    for (int i = 0; i < 20'000; ++i) wide += fmt::format(" a{}=''", i);
    content.Write("Wide.xml", "<object" + wide + "/>");
    Make("Wide");
    EXPECT_TRUE(log.Count("Wide.xml: elements are nested too deeply"));

    constexpr size_t levels = 28;
    for (int i = 0; i < 100; ++i)
        content.Write(fmt::format("Down{}.xml", i), deep.substr(0, 8 * levels) +
                                                        fmt::format(R"(<object like="Down{}"/>)", i + 1) +
                                                        deep.substr(deep.size() - 9 * levels));
    Make("Down0");
    EXPECT_TRUE(log.Count("there is no template \"Down"));

    content.Write("Tens0.xml", "<object/>");
    for (int i = 1; i < 10; ++i) {
        std::string tens;
        for (int k = 0; k < 10; ++k) tens += fmt::format(R"(<object like="Tens{}"/>)", i - 1);
        content.Write(fmt::format("Tens{}.xml", i), "<object>" + tens + "</object>");
    }
    Make("Tens9");
    EXPECT_TRUE(log.Count("there is no template \"Tens"));

    // Copied texts fill the memory too, both in attributes and between tags.
    const std::string text(100'000, 'a');
    content.Write("Text.xml", "<object name='" + text + "'>" + text + "</object>");
    std::string copies;
    for (int i = 0; i < 300; ++i) copies += "<object like='Text'/>";
    content.Write("Copies.xml", "<object>" + copies + "</object>");
    Templates::Find("Copies");
    EXPECT_TRUE(log.Count("there is no template \"Text\""));

    ComponentTypes::Add<Maker>();
    content.Write("One.xml", R"(<object name="One"> <Maker/> <object name="Shelf"/> </object>)");
    Make("One");
    EXPECT_TRUE(log.Count("One: one of its components creates"));

    content.Write("dot.svg", R"(<svg width="4" height="4"><path d="M0 0 H4 V4 H0 Z" fill="#ffffff"/></svg>)");
    content.Write("Far.xml", R"(
        <panel>
            <sprite sprite="/dot" tiled="true" size="1e9 4"/>
            <sprite sprite="/dot" fill="0.5" fillFrom="2000000000"/>
            <particles preWarm="true" duration="1e9"/>
            <label text="far away" size="300 100" shadow="2 -1e9"/>
            <label text="two&#10;lines" size="987654321 100"/>
            <label name="Here" text="nowhere"/>
        </panel>)");
    auto& far = Make("Far");
    SavedSheet::OfWidgets();
    EXPECT_EQ(far.Child("Here").Need<UILabel>().IndexAt({0, NAN}), 0u);
}

// Comparing each sister with all others would take minutes.
TEST_F(TemplateTest, ThousandsOfSiblingsAreMergedQuickly) {
    for (int file = 0; file < 3; ++file) {
        std::string sisters;
        for (int i = 0; i < 10'000; ++i) sisters += fmt::format("<object name='{}'/>", file * 10'000 + i);
        content.Write(fmt::format("Row{}.xml", file),
                      fmt::format("<object like='Row{}'>", file - 1) + sisters + "</object>");
    }
    EXPECT_EQ(Make("Row2").ChildCount(), 30'000u);
}

TEST_F(TemplateTest, AMissingChildIsLoggedAndReplacedByAStandIn) {
    auto& a = scene.Create("a");
    a.Child("Title/Label").Need<Adder>().number = 3;
    EXPECT_EQ(a.Find("Title/Label")->Get<Adder>()->number, 3);
    EXPECT_TRUE(log.Count("a: \"Title/Label\" is missing"));
    EXPECT_TRUE(log.Count("a/Title/Label: \"Adder\" is missing"));
}

}  // namespace
