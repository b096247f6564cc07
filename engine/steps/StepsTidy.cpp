#include "engine/steps/StepsTidy.h"

#include <fmt/format.h>

#include <regex>

#include "base/numbers/Numbers.h"
#include "engine/Screen.h"
#include "engine/controls/UIInput.h"
#include "engine/drawing/Canvas.h"
#include "engine/drawing/Picture.h"
#include "engine/drawing/Texture.h"
#include "engine/objects/SceneObject.h"
#include "engine/steps/StepsLine.h"
#include "engine/widgets/DrawList.h"
#include "engine/widgets/Roaming.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UISprite.h"

namespace {

constexpr float minFontShare = 0.7f;  // labels may shrink to this share of their font size
constexpr float minAlpha = 0.5f;      // alpha below which a widget is ignored: it is just appearing or vanishing
constexpr float slack = 3;            // in design units; empty space between the letters and the edge of their box
// How much of the letters may overlap a picture, as an area relative to the square of the font size.
constexpr float speck = 0.02f;
// If more than this share of the letters overlaps a picture, that is intended: the picture is their background or
// replaces them.
constexpr float nearlyAll = 0.9f;
constexpr float iconHeight = 2;  // relative to the font size; smaller pictures can be icons beside the text

// The visible part of a label or a sprite.
struct Seen {
    const UILabel* label;  // nullptr for a sprite
    const UISprite* sprite;
    const UIPanel* window;
    Rect area;
    bool isClipped;
};

// Returns the area covered by letters, which may be much smaller than the label's box.
Rect Ink(const UILabel& label) {
    label.CaretAt(0);  // passes the widget's size on to the text
    const Rect box = label.Box();
    const Vec2 size = label.Block().TextSize();
    const Vec2 corner = box.min + (box.Size() - size) * label.Style().align;
    return label.Object().World().Bounds({corner + Vec2{slack, slack}, corner + size - Vec2{slack, slack}});
}

// Returns the panel of the window that `panel` belongs to: the outermost one apart from the scene's own panel, which
// holds all windows.
const UIPanel* WindowOf(const UIPanel* panel) {
    const UIPanel* window = panel;
    while (panel) {
        const SceneObject* parent = panel->Object().Parent();
        const UIPanel* above = parent ? parent->GetInParents<UIPanel>() : nullptr;
        if (above) window = panel;
        panel = above;
    }
    return window;
}

// Returns all visible labels and sprites, in drawing order.
std::vector<Seen> AllSeen() {
    std::vector<Seen> all;
    for (auto& [widget, panel, veil] : DrawList::Sorted()) {
        auto* label = dynamic_cast<const UILabel*>(widget);
        auto* sprite = dynamic_cast<const UISprite*>(widget);
        if (label ? label->Text().empty() : !sprite) continue;
        if (!widget->IsEnabled() || widget->FinalAlpha() < minAlpha) continue;
        const Rect whole = label ? Ink(*label) : widget->WorldBounds();
        const Rect area = panel ? whole.Intersection(panel->WorldClip()) : whole;
        if (!area.IsEmpty() && area.Overlaps(Screen::MainCanvas().Visible()))
            all.push_back({label, sprite, WindowOf(panel), area, area != whole});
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

bool IsRoaming(const UIWidget& widget) {
    return widget.Object().GetInParents<Roaming>();
}

std::string FaultOf(const Seen& seen) {
    static const std::regex placeholder(R"(\{\w+[^{}]*\})");
    const UILabel& label = *seen.label;
    const float share = label.Block().FontSize() / label.FontSize();
    if (HasLostLines(label)) return "does not fit";
    if (share < minFontShare) return fmt::format("has shrunk to {:.0f} %", share * 100);
    if (std::regex_search(label.Text(), placeholder)) return "shows a placeholder";
    if (IsRoaming(label)) return "";
    auto number = label.Text().find_first_not_of("0123456789") == std::string::npos ? TryParseNumber<int>(label.Text())
                                                                                    : std::nullopt;
    if (number && StepsTidy::isTextId && StepsTidy::isTextId(*number)) return "shows the id of a text";
    const bool isInList = seen.isClipped || (label.Panel() && label.Panel()->IsClipping());
    if (!isInList && seen.area.Intersection(Screen::MainCanvas().Visible()) != seen.area)
        return "is cut by the screen's edge";
    return "";
}

// Returns the first label drawn over the one at the front of `fromHere` without a sprite in between, or nullptr.
const UILabel* LabelOver(std::span<const Seen> fromHere) {
    const Seen& below = fromHere.front();
    if (IsRoaming(*below.label)) return nullptr;
    for (auto above = fromHere.begin() + 1; above != fromHere.end(); ++above) {
        // A second label with the same text is a shadow.
        if (!above->label || !above->area.Overlaps(below.area) || above->label->Text() == below.label->Text()) continue;
        const Vec2 meeting = above->area.Intersection(below.area).Center();
        auto isBetween = [&](const Seen& seen) { return !seen.label && seen.area.Contains(meeting); };
        if (!IsRoaming(*above->label) && std::none_of(fromHere.begin(), above, isBetween)) return above->label;
    }
    return nullptr;
}

bool IsPainted(const Texture& pixels, int x, int y) {
    return x >= 0 && y >= 0 && x < pixels.Width() && y < pixels.Height() && pixels.Row(y)[x] >> 24 > 127;
}

bool IsPaintedAt(const UISprite& sprite, Vec2 worldPoint) {
    const Rect box = sprite.Shown()->Spread(sprite.Box());
    const Vec2 at = sprite.Object().World().Inverse().Point(worldPoint), size = box.Size();
    const Texture& pixels = sprite.Shown()->Raster(1, 1);
    return IsPainted(pixels, int((at.x - box.min.x) / size.x * float(pixels.Width())),
                     int((box.max.y - at.y) / size.y * float(pixels.Height())));
}

// Whether the picture overlaps some of the letters, but not nearly all.
bool OverlapsPartly(const UILabel& label, const Seen& picture) {
    TextBlock block = label.Block();
    const TextRaster& letters = block.Raster(1);
    if (!letters.texture) return false;
    const Affine where = label.Object().World() * Affine{{1, 0}, {0, 1}, label.Box().Center()};
    int ink = 0, shared = 0;
    for (int y = 0; y < letters.texture->Height(); ++y)
        for (int x = 0; x < letters.texture->Width(); ++x) {
            if (!IsPainted(*letters.texture, x, y)) continue;
            ++ink;
            const Vec2 point = where.Point({letters.area.min.x + float(x), letters.area.max.y - float(y)});
            if (picture.area.Contains(point) && IsPaintedAt(*picture.sprite, point)) ++shared;
        }
    const float size = block.FontSize();
    return float(shared) > speck * size * size && float(shared) < nearlyAll * float(ink);
}

// Whether the sprite is a thin line, such as one that crosses out an old price.
bool IsStroke(const UISprite& sprite, const UILabel& label) {
    return std::min(sprite.Size().x, sprite.Size().y) < label.Block().FontSize() / 4;
}

// Whether a picture drawn before the text is an icon beside it, rather than its background. Outlined text is exempt: a
// count may stand on the edge of the item that it counts.
bool IsBeside(const Seen& picture, const Seen& text) {
    const Vec2 size = picture.area.Size();
    return std::max(size.x, size.y) < iconHeight * text.label->Block().FontSize() &&
           !picture.area.Contains(text.area.Center()) && text.label->Style().outline == 0;
}

// Returns a picture in the same window that covers letters, or an icon that the letters run into. Pictures with
// nine-slice borders are skipped: they are cards, signs or hints, which may lie over others.
const UISprite* PictureInTheWay(std::span<const Seen> all, size_t at) {
    const Seen& text = all[at];
    if (IsRoaming(*text.label)) return nullptr;
    for (size_t i = 0; i < all.size(); ++i) {
        const Seen& other = all[i];
        if (!other.sprite || !other.sprite->Shown() || other.sprite->Shown()->HasSlices()) continue;
        if (other.window != text.window) continue;
        if (!other.area.Overlaps(text.area) || IsRoaming(*other.sprite)) continue;
        if (IsStroke(*other.sprite, *text.label)) continue;
        if (i < at && !IsBeside(other, text)) continue;
        const Vec2 meeting = other.area.Intersection(text.area).Center();
        const auto between = all.subspan(std::min(i, at) + 1, std::max(i, at) - std::min(i, at) - 1);
        if (std::ranges::any_of(between, [&](auto& seen) { return seen.sprite && seen.area.Contains(meeting); }))
            continue;
        if (OverlapsPartly(*text.label, other)) return other.sprite;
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
        if (auto* picture = PictureInTheWay(all, i))
            faults.push_back(Name(*all[i].label) + " runs into the picture " + picture->Object().Path());
    }
    return faults;
}
