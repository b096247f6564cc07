#pragma once

#include <span>
#include <string>
#include <vector>

#include "engine/animation/Easing.h"
#include "engine/objects/Geometry.h"

// One animation of a cut-out figure: what its bones and slots do over time, relative to the figure at rest.
struct SkeletonAnimation {
    // The easing is how the value comes there from the key before.
    template <typename T>
    struct Key {
        float time = 0;
        T value{};
        Easing easing = Easing::InOut;
    };
    template <typename T>
    struct Track {
        int target = 0;  // a bone or a slot
        std::vector<Key<T>> keys;
    };
    // Lifts a slot to just above another one until the next key; a key without a slot puts all back.
    struct Order {
        float time = 0;
        int slot = -1, above = -1;
    };
    struct Event {
        float time = 0;
        std::string name, value;
    };

    std::string name;
    float duration = 0;
    bool isLoop = false;  // only where whoever plays it leaves the choice to the art

    std::vector<Track<float>> turns;
    std::vector<Track<Vec2>> moves, scales;
    std::vector<Track<Color>> colors;
    std::vector<Track<std::string>> looks;
    std::vector<Order> orders;
    std::vector<Event> events;
};

// The value at a time: before the first key the first one, after the last key the last one.
template <typename T>
T SkeletonValueAt(std::span<const SkeletonAnimation::Key<T>> keys, float time) {
    size_t next = 0;
    while (next < keys.size() && keys[next].time <= time) next++;
    if (next == 0) return keys.front().value;
    const auto& from = keys[next - 1];
    if (next == keys.size()) return from.value;
    const auto& to = keys[next];
    return Mix(from.value, to.value, Ease(to.easing, (time - from.time) / (to.time - from.time)));
}
