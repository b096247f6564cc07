#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/animation/ClipProperty.h"
#include "engine/animation/Easing.h"

namespace pugi {
class xml_node;
}

// A movement of an object and its children, as a file says it:
//
//   <clip wrap="Once">
//     <key time="0" scale="0.7" alpha="0"/>
//     <key time="0.2" scale="1" alpha="1" ease="Back"/>
//     <child path="Window/Glow"> <key time="0.1" angle="0"/> <key time="0.2" angle="90"/> </child>
//   </clip>
//
// A key gives the properties that it names, under their names in templates; `ease` is how they come there from the key
// before. A clip is as long as its last key, or as `length` says.
//
// Clips fit whatever stands: at, angle and turn are added to the place where a thing stood before, scale and alpha are
// factors of what it had. All else is set as the key has it; a sprite and "active" only once their first key is there.
class Clip {
public:
    struct Track {
        struct Key {
            float time;
            Easing easing;
            ClipValue value;
        };

        const ClipProperty* property;
        std::vector<Key> keys;

        std::vector<Key>::const_iterator After(float time) const;
        ClipValue At(float time) const;
    };
    struct Part {
        std::string path;  // of the child; empty for the object itself
        std::vector<Track> tracks;
    };

    Clip(std::string path, const pugi::xml_node& element);
    explicit Clip(std::string path) : _path(std::move(path)) {}  // moves nothing and is over at once

    const std::string& Path() const { return _path; }
    float Length() const { return _length; }
    Wrap WrapMode() const { return _wrap; }
    const std::vector<Part>& Parts() const { return _parts; }

private:
    void ReadPart(const std::string& path, const pugi::xml_node& element);
    void ReadKey(Part& part, const pugi::xml_node& element);

    std::string _path;
    float _length = 0;
    Wrap _wrap = Wrap::Once;
    std::vector<Part> _parts;
};

// The clips by path, read when first asked for: "Common/Animation/Popup_Open" is the file Popup_Open.clip.xml there.
class Clips {
public:
    // A missing or malformed clip is logged once, and in its place comes one that is over at once.
    static std::shared_ptr<const Clip> Get(const std::string& path);
    static std::shared_ptr<const Clip> Find(const std::string& path);  // none when there is no such file
    static void Clear();
};
