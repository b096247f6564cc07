#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/animation/ClipProperty.h"
#include "engine/animation/Easing.h"

namespace pugi {
class xml_node;
}

// An animation of an object and its children, read from a file:
//
//   <clip wrap="Once">
//     <key time="0" scale="0.7" alpha="0"/>
//     <key time="0.2" scale="1" alpha="1" ease="Back"/>
//     <child path="Window/Glow"> <key time="0.1" angle="0"/> <key time="0.2" angle="90"/> </child>
//   </clip>
//
// A key sets properties, which have the same names as in templates. `ease` is the easing from the previous key to this
// one. A clip ends at its last key, unless `length` gives another time.
//
// Clips work on objects in any position: at, angle and turn are added to the values that the object had before the
// clip; scale and alpha are multiplied by them. All other properties are set to the key's value. Of these, sprite and
// active don't change before their first key.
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
    explicit Clip(std::string path) : _path(std::move(path)) {}  // an empty clip, which ends at once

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

// All clips by path, each read when it is first needed. "Common/Animation/Popup_Open" is read from the file
// Common/Animation/Popup_Open.clip.xml.
class Clips {
public:
    // If a clip is missing or malformed, logs that once and returns a clip that ends at once. From then on, Find
    // returns that one, too.
    static std::shared_ptr<const Clip> Get(const std::string& path);
    static std::shared_ptr<const Clip> Find(const std::string& path);  // nullptr if missing or malformed
    static void Clear();
};
