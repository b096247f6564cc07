#include "engine/widgets/DrawList.h"

#include <tuple>

#include "engine/drawing/Canvas.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Scenes.h"
#include "engine/widgets/BeforeDraw.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UIWidget.h"

namespace {

// The sort key of a widget. If a DrawAbove lifts the widget above another one, its anchor, then the anchor's place
// counts first. In order: whether the widget is above everything; depth and age of the panel; depth and age of the
// anchor or, without one, of the widget; offset above the anchor; depth and age of the widget.
using SortKey = std::tuple<bool, int, uint64_t, int, uint64_t, int, int, uint64_t>;

std::vector<DrawList::Entry> sorted;
std::vector<SortKey> sortKeys;  // of `sorted`

// A widget or panel, whose alpha also applies to its descendants. Parents come before their children, so that one pass
// calculates all alphas.
struct Veil {
    UIWidget* widget;
    UIPanel* panel;
    int above;  // index of the parent veil, or -1
    float alpha;
};
std::vector<Veil> veils;

// What applies to an object's widget and to its descendants, until one of them sets something else.
struct Surroundings {
    UIPanel* panel = nullptr;
    DrawAbove* lift = nullptr;
    int veil = -1;
};

struct Found {
    DrawList::Entry entry;
    DrawAbove* lift;
};

void Collect(const SceneObject& object, Surroundings around, std::vector<Found>& found) {
    if (!object.IsActive()) return;
    auto* panel = object.Get<UIPanel>();
    auto* widget = object.Get<UIWidget>();
    if (panel) around.panel = panel;
    if (auto* lift = object.Get<DrawAbove>(); lift && lift->Anchor()) around.lift = lift;
    if (panel || widget) {
        veils.push_back({widget, panel, around.veil, 1});
        around.veil = static_cast<int>(veils.size()) - 1;
    }
    if (widget && widget->IsEnabled()) found.push_back({{widget, around.panel, around.veil}, around.lift});
    for (size_t i = 0; i < object.ChildCount(); ++i) Collect(object.ChildAt(i), around, found);
}

void UpdateVeils() {
    for (auto& veil : veils) {
        veil.alpha = veil.above < 0 ? 1 : veils[veil.above].alpha;
        if (veil.widget) veil.alpha *= veil.widget->Alpha();
        if (veil.panel) veil.alpha *= veil.panel->Alpha();
    }
}

}  // namespace

std::span<const DrawList::Entry> DrawList::Sorted() {
    if (_isStale || _version != SceneObject::HierarchyVersion()) Collect();
    return sorted;
}

void DrawList::Collect() {
    _isStale = false;
    _version = SceneObject::HierarchyVersion();

    veils.clear();
    std::vector<Found> found;
    ::Collect(Scenes::Current(), {}, found);
    ::Collect(Scenes::Kept(), {}, found);

    std::vector<std::pair<SortKey, Entry>> placed;
    placed.reserve(found.size());
    for (auto& [entry, lift] : found) {
        UIWidget& widget = *entry.widget;
        UIWidget& place = lift ? *lift->Anchor() : widget;
        UIPanel* panel = lift ? place.Panel() : entry.panel;
        int offset = lift ? lift->Offset() : 0;
        placed.push_back(
            {SortKey{offset >= DrawAbove::topOffset, panel ? panel->_depth : INT_MIN, panel ? panel->_made : 0,
                     place._depth, place._made, lift ? offset + 1 : 0, widget._depth, widget._made},
             entry});
    }
    std::sort(placed.begin(), placed.end(), [](auto& a, auto& b) { return a.first < b.first; });

    sorted.clear();
    sortKeys.clear();
    for (auto& [place, entry] : placed) {
        sorted.push_back(entry);
        sortKeys.push_back(place);
    }
}

size_t DrawList::BeginOf(const UIPanel& panel) {
    Sorted();
    SortKey lowest{false, panel._depth, panel._made, INT_MIN, 0, 0, 0, 0};
    return static_cast<size_t>(std::lower_bound(sortKeys.begin(), sortKeys.end(), lowest) - sortKeys.begin());
}

void DrawList::Draw(Canvas& canvas) {
    BeforeDraw::CallAll();
    UIPanel* current = nullptr;
    Rect visible = canvas.Visible(), clip = visible;
    canvas.SetClip(nullptr);
    auto entries = Sorted();
    UpdateVeils();
    for (auto& [widget, panel, veil] : entries) {
        if (panel != current) {
            current = panel;
            clip = panel ? panel->WorldClip() : Rect{{-INFINITY, -INFINITY}, {INFINITY, INFINITY}};
            clip = clip.Intersection(visible);
            canvas.SetClip(&clip);
        }
        Color color = widget->Tint();
        color.a = veils[veil].alpha;
        if (color.a <= 0 || clip.IsEmpty()) continue;
        Guarded(widget, "Draw", [&, widget = widget] { widget->Draw(canvas, color); });
    }
    canvas.SetClip(nullptr);
}

float DrawList::AlphaOf(const SceneObject& object) {
    float alpha = 1;
    for (auto* above = &object; above; above = above->Parent()) {
        if (auto* widget = above->Get<UIWidget>()) alpha *= widget->Alpha();
        if (auto* panel = above->Get<UIPanel>()) alpha *= panel->Alpha();
    }
    return alpha;
}

void DrawAbove::Attach(SceneObject& object, UIWidget& anchor, int offset) {
    auto& lift = object.GetOrAdd<DrawAbove>();
    lift._anchor = anchor;
    lift._offset = offset;
    DrawList::OrderChanged();
}

UIWidget* DrawAbove::Anchor() const {
    return _anchor.Get();
}

DrawAbove::~DrawAbove() {
    DrawList::OrderChanged();
}
