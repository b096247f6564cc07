#include "engine/steps/StepsTidy.h"

#include <fmt/format.h>

#include <regex>

#include "base/numbers/Numbers.h"
#include "engine/Screen.h"
#include "engine/controls/UIInput.h"
#include "engine/drawing/Canvas.h"
#include "engine/objects/SceneObject.h"
#include "engine/steps/StepsLine.h"
#include "engine/widgets/DrawList.h"
#include "engine/widgets/Roaming.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UISprite.h"

namespace {

constexpr float smallestShare = 0.7f;  // of the letters' size
constexpr float faintest = 0.5f;       // what has less alpha comes or goes
constexpr float slack = 3;             // design units that letters leave free in their box

// A label or a sprite, as far as it can be seen.
struct Seen {
    const UILabel* label;  // none for a sprite
    Rect area;
    bool isClipped;
};

// Where the letters stand, which may be much less than the label's box.
Rect Ink(const UILabel& label) {
    label.CaretAt(0);  // hands the widget's size to the text
    const Rect box = label.Box();
    const Vec2 size = label.Block().TextSize();
    const Vec2 corner = box.min + (box.Size() - size) * label.Style().align;
    return label.Object().World().Bounds({corner + Vec2{slack, slack}, corner + size - Vec2{slack, slack}});
}

// In the order in which they are drawn.
std::vector<Seen> AllSeen() {
    std::vector<Seen> all;
    for (auto& [widget, panel, veil] : DrawList::Sorted()) {
        auto* label = dynamic_cast<const UILabel*>(widget);
        if (label ? label->Text().empty() : !dynamic_cast<const UISprite*>(widget)) continue;
        if (!widget->IsEnabled() || widget->FinalAlpha() < faintest) continue;
        const Rect whole = label ? Ink(*label) : widget->WorldBounds();
        const Rect area = panel ? whole.Intersection(panel->WorldClip()) : whole;
        if (!area.IsEmpty() && area.Overlaps(Screen::Sheet().Visible())) all.push_back({label, area, area != whole});
    }
    return all;
}

bool HasLostLines(const UILabel& label) {
    if (label.Object().GetInParents<UIInput>()) return false;
    TextStyle style = label.Style();
    if (style.overflow == TextOverflow::FitText) return false;
    style.size = label.Block().FontSize();
    style.overflow = TextOverflow::GrowHeight;
    style.maxLines = 0;
    TextBlock whole;
    whole.SetStyle(style);
    whole.SetText(label.Text());
    return whole.LineCount() > label.Block().LineCount();
}

bool IsRoaming(const UILabel& label) {
    return label.Object().GetInParents<Roaming>();
}

std::string FaultOf(const Seen& seen) {
    static const std::regex placeholder(R"(\{\w+[^{}]*\})");
    const UILabel& label = *seen.label;
    const float share = label.Block().FontSize() / label.FontSize();
    if (HasLostLines(label)) return "does not fit";
    if (share < smallestShare) return fmt::format("has shrunk to {:.0f} %", share * 100);
    if (std::regex_search(label.Text(), placeholder)) return "shows a placeholder";
    if (IsRoaming(label)) return "";
    auto number = label.Text().find_first_not_of("0123456789") == std::string::npos ? TryParseNumber<int>(label.Text())
                                                                                    : std::nullopt;
    if (number && StepsTidy::isTextId && StepsTidy::isTextId(*number)) return "shows the id of a text";
    const bool isInList = seen.isClipped || (label.Panel() && label.Panel()->IsClipping());
    if (!isInList && seen.area.Intersection(Screen::Sheet().Visible()) != seen.area)
        return "is cut by the screen's edge";
    return "";
}

// The first label that is drawn over the first of these with no sprite between them.
const UILabel* LabelOver(std::span<const Seen> fromHere) {
    const Seen& below = fromHere.front();
    if (IsRoaming(*below.label)) return nullptr;
    for (auto above = fromHere.begin() + 1; above != fromHere.end(); ++above) {
        // The same text again is its shadow.
        if (!above->label || !above->area.Overlaps(below.area) || above->label->Text() == below.label->Text()) continue;
        const Vec2 meeting = above->area.Intersection(below.area).Center();
        auto isBetween = [&](const Seen& seen) { return !seen.label && seen.area.Contains(meeting); };
        if (!IsRoaming(*above->label) && std::none_of(fromHere.begin(), above, isBetween)) return above->label;
    }
    return nullptr;
}

std::string Name(const UILabel& label) {
    return fmt::format("{} {}", label.Object().Path(), StepsLine::Quoted(label.Text()));
}

}  // namespace

std::vector<std::string> StepsTidy::Faults() {
    std::vector<std::string> faults;
    const auto all = AllSeen();
    for (size_t i = 0; i < all.size(); ++i) {
        if (!all[i].label) continue;
        if (auto fault = FaultOf(all[i]); !fault.empty()) faults.push_back(Name(*all[i].label) + " " + fault);
        if (auto* other = LabelOver(std::span(all).subspan(i)))
            faults.push_back(Name(*other) + " lies over " + Name(*all[i].label));
    }
    return faults;
}
