#pragma once

#include "engine/controls/UIWrapContent.h"

class Template;
class UIScrollView;

// The content of a long list: as many rows as are seen, made from one template and filled by who shows the list.
class UIWrapContentReBase : public UIWrapContent {
public:
    // The row, its place among the rows, and which entry it shows: to the right 0, 1, 2 ..., downwards 0, -1, -2 ...
    // Short lists get more rows than entries; whoever fills them hides those beyond the end.
    using ItemCallback = Callback<void(SceneObject& row, int slot, int realIndex)>;

    // Both fill the content below the scroll view, and keep the rows and the place that it has. The first also takes a
    // list that had no rows to its start.
    static void SetupWrapContentItem(UIScrollView& scrollView, const Template& item, int count, ItemCallback callback);
    static void UpdateWrapContentItem(UIScrollView& scrollView, const Template& item, int count, ItemCallback callback);
    void UpdateItem() { Rebuild(); }  // fills all rows anew

    static int CalcClipItemCount(const UIScrollView& scrollView, float itemSize, int viewCount);

private:
    void Prepare(const Template& item, int rows, int count, ItemCallback callback);
};
