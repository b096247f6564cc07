#pragma once

#include <span>
#include <string>
#include <vector>

#include "engine/animation/Easing.h"
#include "engine/objects/Geometry.h"

// One animation of a cut-out figure: what its bones and slots do over time, relative to the figure at rest.
struct SkeletonAnimation {
    // `easing` applies on the way from the previous key to this one.
    template <typename T>
    struct Key {
        float time = 0;
        T value{};
        Easing easing = Easing::InOut;
    };
    template <typename T>
    struct Track {
        int target = 0;  // index of the bone or slot
        std::vector<Key<T>> keys;
    };
    // Moves a slot to just above another one in the drawing order. A key without a slot restores the original order.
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
    bool isLoop = false;  // whether to loop, for callers that leave the choice to the artist

    std::vector<Track<float>> turns;
    std::vector<Track<Vec2>> moves, scales;
    std::vector<Track<Color>> colors;
    std::vector<Track<std::string>> looks;
    std::vector<Order> orders;
    std::vector<Event> events;
};

// Returns the value at `time`. Before the first key, that's the first key's value; after the last key, the last one's.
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
