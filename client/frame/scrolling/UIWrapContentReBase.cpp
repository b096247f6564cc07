#include "client/frame/scrolling/UIWrapContentReBase.h"

#include <fmt/format.h>

#include "client/frame/effects/SoundManager.h"
#include "client/frame/scrolling/ScaleOnCenterWrapContent.h"
#include "engine/controls/UIScrollView.h"
#include "engine/objects/Template.h"
#include "engine/widgets/UIPanel.h"

namespace {

constexpr float maxVisibleRows = 200;  // in case a template has the wrong row size

}  // namespace

int UIWrapContentReBase::CalcClipItemCount(const UIScrollView& scrollView, float itemSize, int viewCount) {
    Vec2 view = scrollView.Panel().ClipSize();
    float length = scrollView.movement == UIScrollView::Movement::Horizontal ? view.x
                   : scrollView.movement == UIScrollView::Movement::Vertical ? view.y
                                                                             : 0;
    int count = itemSize > 0 ? static_cast<int>(std::min(std::ceil(length / itemSize), maxVisibleRows)) : 0;
    return count < viewCount ? count + 1 : count;
}

void UIWrapContentReBase::SetupWrapContentItem(UIScrollView& scrollView, const Template& item, int count,
                                               ItemCallback callback) {
    auto* content = scrollView.Object().GetBelow<UIWrapContentReBase>();
    if (!content) return;
    bool isNew = content->Object().ChildCount() == 0;
    UpdateWrapContentItem(scrollView, item, count, std::move(callback));
    if (isNew) scrollView.ResetPosition();
}

void UIWrapContentReBase::UpdateWrapContentItem(UIScrollView& scrollView, const Template& item, int count,
                                                ItemCallback callback) {
    auto* content = scrollView.Object().GetBelow<UIWrapContentReBase>();
    if (!content) return;
    int seen = CalcClipItemCount(scrollView, content->itemSize, count);
    bool isLong = count >= seen;
    content->Prepare(item, isLong ? seen + 1 : seen, count, std::move(callback));

    scrollView.SetEnabled(isLong);
    if (isLong)
        scrollView.RestrictWithinBounds(false);
    else
        scrollView.ResetPosition();  // a short list can't be dragged back into view
    ScaleOnCenterWrapContent::UpdateScaleOnCenter(content->Object());
}

void UIWrapContentReBase::Prepare(const Template& item, int rows, int count, ItemCallback callback) {
    SceneObject& object = Object();
    bool hasNew = false;
    for (int number = static_cast<int>(object.ChildCount()) + 1; number <= rows; ++number) {
        SceneObject& row = item.Make(object);
        row.SetName(fmt::format("Item {}", number));
        row.SetActive(true);
        hasNew = true;
    }
    if (hasNew) SoundManager::Instance().UpdateButtonSound(object);

    bool isAcross = object.GetInParents<UIScrollView>()->CanMoveHorizontally();
    lowest = isAcross ? 0 : 1 - count;
    highest = isAcross ? count - 1 : 0;
    onFill = std::move(callback);
    UpdateItem();
}
