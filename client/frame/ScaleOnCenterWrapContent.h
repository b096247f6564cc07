#pragma once

#include <optional>

#include "engine/Component.h"

class UIPanel;
class UIScrollView;

// Beside the content of a scroll view: the nearer a row is to the middle, the larger it is. The nearest one stands in
// front and shows its mark.
class ScaleOnCenterWrapContent : public Component {
public:
    static void UpdateScaleOnCenter(SceneObject& target);  // its rows are others now

    void Fields(FieldReader& fields) override;
    void LateUpdate() override;

private:
    struct Item {
        Ref<SceneObject> object;
        Ref<UIPanel> panel;
    };

    void UpdateList();
    float Growth(const SceneObject& item) const;
    void Place(SceneObject& item, float growth) const;
    void ShowFocus(SceneObject& item, bool isShown) const;

    Vec2 _scaleIncreaseBy;      // what a row in the middle gains
    float _childsInvolved = 1;  // how many rows from the middle they still grow
    float _fixedSize = 0;       // of a row, across the way that they move
    std::string _focusObject;   // the name of the mark

    Ref<UIScrollView> _scrollView;
    bool _scrollViewIsHorizontal = false;
    float _maxOffset = 0;             // from here on they do not grow
    float _offsetSize = 0;            // how far the middle one stands out
    std::optional<float> _offsetPos;  // where the others stand
    std::vector<Item> _items;
};
