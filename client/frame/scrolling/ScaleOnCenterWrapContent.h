#pragma once

#include <optional>

#include "engine/objects/Component.h"

class UIPanel;
class UIScrollView;

// Beside the content of a scroll view: the nearer a row is to the middle, the larger it is. The nearest one stands in
// front and shows its mark.
class ScaleOnCenterWrapContent : public Component {
public:
    static void UpdateScaleOnCenter(SceneObject& target);  // its rows are others now

    void Fields(FieldReader& fields) override;
    void LateUpdate() override;

protected:
    struct Item {
        Ref<SceneObject> object;
        Ref<UIPanel> panel;
        float growth = 0;  // 1 in the middle, 0 where the growth ends, and less farther out
    };
    struct Line {
        bool isAcross;
        float itemSize;
        float standsOut;  // the share of its gain by which the middle row stands out
    };

    virtual std::optional<Line> FindLine() const;  // none: there is nothing to scale
    virtual void Order(std::vector<Item>& items, const Item* nearest, int depth) const;
    virtual SceneObject* Face(SceneObject& item) const { return &item; }  // what has the mark and is clicked
    UIScrollView* ScrollView() const;
    void UpdateList();

private:
    float Growth(const SceneObject& item) const;
    void Place(SceneObject& item, float growth) const;
    void ShowFocus(SceneObject& item, bool isShown) const;

    Vec2 _scaleIncreaseBy;      // what a row in the middle gains
    float _childsInvolved = 1;  // how many rows from the middle they still grow
    float _fixedSize = 0;       // of a row, across the way that they move
    std::string _focusObject;   // the name of the mark

    Ref<UIScrollView> _scrollView;
    bool _isAcross = false;
    float _maxOffset = 0;             // from here on rows do not grow
    float _offsetSize = 0;            // how far the middle row stands out
    std::optional<float> _offsetPos;  // where the others stand
    std::vector<Item> _items;
};
