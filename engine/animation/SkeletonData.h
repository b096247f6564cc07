#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "base/Shared.h"
#include "engine/animation/SkeletonAnimation.h"
#include "engine/objects/Geometry.h"

class Picture;

// A cut-out figure: bones, slots with their drawing order, the parts that fill the slots, and animations. A figure can
// be based on another one (like="Skeleton/Biped"), so that many figures share a skeleton and its animations, and define
// only what differs. content/Character/README.md explains the files.
class SkeletonData {
public:
    struct Bone {
        std::string name;
        int parent = -1;  // index of a bone that comes before this one, or -1
        Vec2 place;
        float angle = 0;
        Vec2 scale{1, 1};
        bool isHanging = false;  // hangs straight down, however its parent turns; its own rotation is the swing
    };
    struct Slot {
        std::string name;
        int bone = 0;
        std::string picture{};  // the start of its parts' file names: "head" for head.svg and head_blink.svg
        Color color{};
        bool isSolid = true;  // whether its parts count towards the figure's size; light and threads don't
    };
    struct Part {
        int slot = 0;
        std::string skin;  // if empty, the part is used with every skin
        std::string look;  // if empty, the part is shown at rest
        std::shared_ptr<const Picture> picture;
    };

    // Returns a figure from the content, such as "Character/Maren". Figures in use are shared. Faulty entries in a file
    // are logged and left out. If the file is missing or malformed, Get logs that once and returns a stand-in with the
    // animations of a fighter.
    static Shared<const SkeletonData> Get(const std::string& path);
    static Shared<const SkeletonData> Find(const std::string& path);  // nullptr if missing or malformed

    const std::string& Path() const { return _path; }
    const std::vector<Bone>& Bones() const { return _bones; }
    const std::vector<Slot>& Slots() const { return _slots; }
    const std::vector<int>& DrawingOrder() const { return _order; }
    const std::vector<std::shared_ptr<const SkeletonAnimation>>& Animations() const { return _animations; }

    const SkeletonAnimation* FindAnimation(std::string_view name) const;
    // Returns the part with that look or, without one, the part shown at rest. Returns nullptr if there is neither. A
    // part made for the skin takes precedence over one for every skin.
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
