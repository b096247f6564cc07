#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "base/Shared.h"
#include "engine/animation/SkeletonAnimation.h"
#include "engine/objects/Geometry.h"

class Picture;

// A cut-out figure: bones, slots in drawing order, the parts that fill them, animations. A figure starts from another
// one (like="Skeleton/Biped"), so that many share one skeleton and its animations and say only what is their own.
// content/Character/README.md explains the files.
class SkeletonData {
public:
    struct Bone {
        std::string name;
        int parent = -1;  // always before its children
        Vec2 place;
        float angle = 0;
        Vec2 scale{1, 1};
        bool isHanging = false;  // straight down whatever holds it; its own turn is the swing
    };
    struct Slot {
        std::string name;
        int bone = 0;
        std::string picture{};  // the name of its parts' files
        Color color{};
        bool isSolid = true;  // light and threads do not count for the figure's size
    };
    struct Part {
        int slot = 0;
        std::string skin;  // empty: worn with every skin
        std::string look;  // empty: what the slot shows at rest
        std::shared_ptr<const Picture> picture;
    };

    // From content, such as "Character/Maren"; one in use is shared. Whatever is wrong in a file is logged and left
    // out. A missing or malformed one is logged once, and a stand-in given that has the animations of a fighter.
    static Shared<const SkeletonData> Get(const std::string& path);
    static Shared<const SkeletonData> Find(const std::string& path);  // none when there is no such file

    const std::string& Path() const { return _path; }
    const std::vector<Bone>& Bones() const { return _bones; }
    const std::vector<Slot>& Slots() const { return _slots; }
    const std::vector<int>& DrawingOrder() const { return _order; }
    const std::vector<std::shared_ptr<const SkeletonAnimation>>& Animations() const { return _animations; }

    const SkeletonAnimation* FindAnimation(std::string_view name) const;
    // The skin's own part before the one for every skin; a look that the figure lacks is the one at rest.
    const Part* FindPart(int slot, std::string_view skin, std::string_view look) const;

    static void Lift(std::vector<int>& order, int slot, int above);

private:
    friend class SkeletonReader;

    static Shared<const SkeletonData> MakeStandIn(const std::string& path);

    std::string _path;
    std::vector<Bone> _bones;
    std::vector<Slot> _slots;
    std::vector<int> _order;
    std::vector<Part> _parts;
    std::vector<std::shared_ptr<const SkeletonAnimation>> _animations;
};
