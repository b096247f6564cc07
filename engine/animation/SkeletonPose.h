#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/animation/SkeletonData.h"

class Canvas;

// The pose of a figure at one moment: which parts are drawn where, back to front.
class SkeletonPose {
public:
    struct Sheet {
        const SkeletonData::Part* part;
        Affine place;  // of the part's joint, relative to the figure
        Color color;

        void Draw(Canvas& canvas, const Affine& figure, const Color& tint) const;
    };

    SkeletonPose() = default;
    explicit SkeletonPose(Shared<const SkeletonData> data, std::string skin = "normal");

    const Shared<const SkeletonData>& Data() const { return _data; }

    // Puts the figure at rest, as its file describes it.
    void Rest();
    void Apply(const SkeletonAnimation& animation, float time);

    const std::vector<Sheet>& Sheets() const { return _sheets; }
    // The box around all solid parts in this pose, relative to the figure.
    Rect Bounds() const;

private:
    void ResetJoints();
    void PlaceSheets();

    struct Joint {
        Vec2 place;
        float angle = 0;
        Vec2 scale;
    };
    struct Filling {
        const SkeletonData::Part* part = nullptr;
        Color color;
    };

    Shared<const SkeletonData> _data;
    std::string _skin;
    std::vector<const SkeletonData::Part*> _restParts;  // indexed by slot

    std::vector<Joint> _joints;      // indexed by bone
    std::vector<Affine> _bones;      // indexed by bone
    std::vector<Filling> _fillings;  // indexed by slot
    std::vector<int> _order;
    std::vector<Sheet> _sheets;
};
