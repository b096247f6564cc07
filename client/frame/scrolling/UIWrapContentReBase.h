#pragma once

#include "engine/controls/UIWrapContent.h"

class Template;
class UIScrollView;

// The content of a long list. It has only as many rows as the view needs, made from one template. The code that shows
// the list refills the rows as the player scrolls.
class UIWrapContentReBase : public UIWrapContent {
public:
    // Fills a row. Receives the row, its place among the rows, and the index of the entry to show. The index counts 0,
    // 1, 2 ... in a horizontal list and 0, -1, -2 ... in a vertical one. Short lists get more rows than entries, so the
    // callback has to hide the surplus rows.
    using ItemCallback = Callback<void(SceneObject& row, int slot, int realIndex)>;

    // Both fill the list below the scroll view and keep existing rows. If the entries fill the view, the scroll
    // position stays, too. SetupWrapContentItem also scrolls to the start if the list had no rows before.
    static void SetupWrapContentItem(UIScrollView& scrollView, const Template& item, int count, ItemCallback callback);
    static void UpdateWrapContentItem(UIScrollView& scrollView, const Template& item, int count, ItemCallback callback);
    void UpdateItem() { Rebuild(); }  // refills all rows

    static int CalcClipItemCount(const UIScrollView& scrollView, float itemSize, int viewCount);

private:
    void Prepare(const Template& item, int rows, int count, ItemCallback callback);
};
