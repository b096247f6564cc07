#include "engine/controls/UITextList.h"

#include <fmt/format.h>

#include "engine/controls/UIScrollView.h"
#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UIPanel.h"

void UITextList::Fields(FieldReader& fields) {
    fields("mostLines", mostLines);
}

void UITextList::Add(std::string text) {
    if (text.ends_with('\n')) text.pop_back();
    _lines.push_back(std::move(text));
    while (_lines.size() > static_cast<size_t>(mostLines)) _lines.pop_front();
    ShowLines();
}

void UITextList::Clear() {
    _lines.clear();
    ShowLines();
}

void UITextList::ShowLines() {
    auto* view = Object().GetInParents<UIScrollView>();
    bool isAtEnd = view && view->Bounds().min.y > view->Panel().ClipRegion().min.y - 1;
    Object().Need<UILabel>().SetText(fmt::format("{}", fmt::join(_lines, "\n")));
    if (!isAtEnd) return;
    view->ResetPosition();
    view->MoveRelative({0, std::max(view->Bounds().Size().y - view->Panel().ClipSize().y, 0.0f)});
}
