#include "engine/animation/SkeletonData.h"

#include <fmt/format.h>

#include "base/Log.h"
#include "engine/animation/SkeletonReader.h"
#include "engine/drawing/Picture.h"
#include "engine/files/ContentWatch.h"

Shared<const SkeletonData> SkeletonData::Find(const std::string& path) {
    static std::unordered_map<std::string, std::weak_ptr<const SkeletonData>> inUse;
    static ContentWatch content;
    if (content.HasChanged()) inUse.clear();
    auto& known = inUse[path];
    if (auto data = known.lock()) return data;
    Shared<const SkeletonData> data = SkeletonReader().Read(path);
    known = data;
    return data;
}

Shared<const SkeletonData> SkeletonData::Get(const std::string& path) {
    static auto& standIns = *new std::unordered_map<std::string, Shared<const SkeletonData>>;
    static ContentWatch content;
    if (content.HasChanged()) standIns.clear();
    if (auto known = standIns.find(path); known != standIns.end()) return known->second;
    if (auto data = Find(path)) return data;
    Log::Error(fmt::format("there is no figure \"{}\"", path));
    return standIns[path] = MakeStandIn(path);
}

Shared<const SkeletonData> SkeletonData::MakeStandIn(const std::string& path) {
    auto data = MakeShared<SkeletonData>();
    data->_path = path;
    data->_bones.push_back({"card", -1, {0, 32}});
    data->_slots.push_back({"card"});
    data->_order.push_back(0);
    data->_parts.push_back({0, "", "", std::make_shared<const Picture>()});
    for (const char* name : {"idle", "run", "attack", "attack2", "attack3", "victory", "death"}) {
        SkeletonAnimation animation;
        animation.name = name;
        animation.duration = 0.6f;
        data->_animations.push_back(std::make_shared<const SkeletonAnimation>(std::move(animation)));
    }
    return data;
}

const SkeletonAnimation* SkeletonData::FindAnimation(std::string_view name) const {
    for (const auto& animation : _animations)
        if (animation->name == name) return animation.get();
    return nullptr;
}

const SkeletonData::Part* SkeletonData::FindPart(int slot, std::string_view skin, std::string_view look) const {
    const Part* best = nullptr;
    int bestFit = -1;
    for (const Part& part : _parts) {
        if (part.slot != slot || (!part.skin.empty() && part.skin != skin)) continue;
        if (!part.look.empty() && part.look != look) continue;
        int fit = 2 * (part.look == look) + !part.skin.empty();
        if (fit > bestFit) best = &part, bestFit = fit;
    }
    return best;
}

void SkeletonData::Lift(std::vector<int>& order, int slot, int above) {
    if (slot == above) return;
    std::erase(order, slot);
    auto place = std::find(order.begin(), order.end(), above);
    order.insert(place == order.end() ? place : place + 1, slot);
}
