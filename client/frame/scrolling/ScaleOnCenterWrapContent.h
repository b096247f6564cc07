#pragma once

#include <optional>

#include "engine/objects/Component.h"

class UIPanel;
class UIScrollView;

// Scales the rows of a scroll view: the closer a row is to the middle of the view, the larger it gets. The row nearest
// to the middle is drawn in front and shows its mark. Belongs on the object that contains the rows.
class ScaleOnCenterWrapContent : public Component {
public:
    static void UpdateScaleOnCenter(SceneObject& target);  // to be called when the rows have changed

    void Fields(FieldReader& fields) override;
    void LateUpdate() override;

protected:
    struct Item {
        Ref<SceneObject> object;
        Ref<UIPanel> panel;
        float growth = 0;  // 1 in the middle, 0 where the growth ends, negative beyond that
    };
    struct Line {
        bool isAcross;
        float itemSize;
        // How far the middle row shifts sideways, as a share of the size it gains.
        float standsOut;
    };

    // Returns the direction and size of the rows. Returns nullopt if the object isn't a list that can be scaled; the
    // component then removes itself.
    virtual std::optional<Line> FindLine() const;
    virtual void Order(std::vector<Item>& items, const Item* nearest, int depth) const;
    // Returns the part of a row that shows the mark and is clicked.
    virtual SceneObject* Face(SceneObject& item) const { return &item; }
    UIScrollView* ScrollView() const;
    void UpdateList();

private:
    float Growth(const SceneObject& item) const;
    void Place(SceneObject& item, float growth) const;
    void ShowFocus(SceneObject& item, bool isShown) const;

    Vec2 _scaleIncreaseBy;      // added to the scale of a row in the middle
    float _childsInvolved = 1;  // how many rows away from the middle the growth ends
    float _fixedSize = 0;       // size of a row across the scroll direction
    std::string _focusObject;   // name of the child that marks the middle row

    Ref<UIScrollView> _scrollView;
    bool _isAcross = false;
    float _maxOffset = 0;             // distance from the middle at which the growth ends
    float _offsetSize = 0;            // how far the middle row shifts sideways
    std::optional<float> _offsetPos;  // sideways position of the rows that don't grow
    std::vector<Item> _items;
};
