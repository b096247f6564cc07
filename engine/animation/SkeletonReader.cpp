#include "engine/animation/SkeletonReader.h"

#include <fmt/format.h>

#include <pugixml.hpp>

#include "base/Log.h"
#include "base/numbers/Numbers.h"
#include "engine/drawing/Pictures.h"
#include "engine/files/Files.h"
#include "engine/files/XmlFile.h"
#include "engine/objects/Theme.h"

namespace {

constexpr size_t maxDepth = 30;  // limits how long a chain of figures based on one another can get

std::string_view NextPiece(std::string_view& text, char separator) {
    while (!text.empty() && text.front() == ' ') text.remove_prefix(1);
    auto piece = text.substr(0, text.find(separator));
    text.remove_prefix(std::min(text.size(), piece.size() + 1));
    return piece;
}

bool Take(std::string_view& text, float& value) {
    auto number = TryParseNumber<float>(NextPiece(text, ' '));
    if (number) value = *number;
    return number && std::isfinite(value);
}

bool Take(std::string_view& text, Vec2& value) {
    return Take(text, value.x) && Take(text, value.y);
}

bool Take(std::string_view& text, Color& value) {
    auto color = Theme::ParseColor(NextPiece(text, ' '));
    if (color) value = *color;
    return color.has_value();
}

bool Take(std::string_view& text, std::string& value) {
    value = NextPiece(text, ' ');
    return !value.empty();
}

// Reads keys such as "0 30 | 0.3 -30 out | 0.6 30": each has a time, a value and optionally the easing from the
// previous key, which is InOut by default.
template <typename T>
bool ReadKeys(std::string_view text, std::vector<SkeletonAnimation::Key<T>>& keys) {
    while (!text.empty()) {
        auto piece = NextPiece(text, '|');
        auto& key = keys.emplace_back();
        if (!Take(piece, key.time) || !Take(piece, key.value)) return false;
        if (auto word = NextPiece(piece, ' '); !word.empty()) {
            // FindEnum also accepts numbers, but a number here is one value too many.
            auto easing = std::isalpha(word[0]) ? FindEnum<Easing>(word) : std::nullopt;
            if (!easing) return false;
            key.easing = *easing;
        }
        if (keys.size() > 1 && key.time <= keys[keys.size() - 2].time) return false;
    }
    return !keys.empty();
}

template <typename T>
int IndexNamed(const std::vector<T>& list, std::string_view name) {
    for (size_t i = 0; i < list.size(); i++)
        if (list[i].name == name) return int(i);
    return -1;
}

}  // namespace

Shared<const SkeletonData> SkeletonReader::Read(const std::string& path) {
    auto data = MakeShared<SkeletonData>();
    if (!ReadInto(*data, path)) return nullptr;
    data->_path = path;
    return data;
}

bool SkeletonReader::ReadInto(SkeletonData& data, const std::string& path) {
    if (_files.size() >= maxDepth || std::find(_files.begin(), _files.end(), path) != _files.end()) return false;
    auto document = XmlFile::Read(path);
    if (!document) return false;
    _files.push_back(path);

    auto root = document->document_element();
    if (auto like = root.attribute("like")) {
        auto folder = path.substr(0, path.rfind('/') + 1);
        if (!ReadInto(data, folder + like.value())) Complain(fmt::format("cannot start from '{}'", like.value()));
    }
    for (auto node : root.children()) {
        std::string_view kind = node.name();
        if (kind == "bone") ReadBone(data, node);
        if (kind == "slot") ReadSlot(data, node);
        if (kind == "animation") ReadAnimation(data, node);
    }
    ReadParts(data, path);
    _files.pop_back();
    return true;
}

// If the figure already has a bone of this name, changes only the attributes given in the file. ReadSlot does the same,
// but never moves a slot to another bone.
void SkeletonReader::ReadBone(SkeletonData& data, const pugi::xml_node& node) {
    int index = IndexNamed(data._bones, node.attribute("name").value());
    if (index < 0) {
        index = int(data._bones.size());
        data._bones.emplace_back().name = node.attribute("name").value();
    }
    auto& bone = data._bones[index];
    if (auto parent = node.attribute("parent")) {
        int above = FindBone(data, parent.value());
        if (above < index)
            bone.parent = above;
        else
            Complain(fmt::format("bone {}: its parent '{}' must come before it", bone.name, parent.value()));
    }
    bone.place = {node.attribute("x").as_float(bone.place.x), node.attribute("y").as_float(bone.place.y)};
    bone.angle = node.attribute("angle").as_float(bone.angle);
    bone.isHanging = node.attribute("hangs").as_bool(bone.isHanging);
    if (auto scale = node.attribute("scale")) {
        std::string_view text = scale.value();
        if (!Take(text, bone.scale)) Complain(fmt::format("bone {}: invalid scale '{}'", bone.name, scale.value()));
    }
}

void SkeletonReader::ReadSlot(SkeletonData& data, const pugi::xml_node& node) {
    std::string name = node.attribute("name").value();
    int index = IndexNamed(data._slots, name);
    if (index < 0) {
        int bone = FindBone(data, node.attribute("bone").as_string(name.c_str()));
        if (bone < 0) return;
        index = int(data._slots.size());
        data._slots.push_back({name, bone, name});
        data._order.push_back(index);
    }
    auto& slot = data._slots[index];
    slot.picture = node.attribute("picture").as_string(slot.picture.c_str());
    slot.isSolid = node.attribute("solid").as_bool(slot.isSolid);
    if (auto color = node.attribute("color")) {
        std::string_view text = color.value();
        if (!Take(text, slot.color)) Complain(fmt::format("slot {}: invalid color '{}'", name, color.value()));
    }
    if (auto above = node.attribute("above")) {
        if (int lower = FindSlot(data, above.value()); lower >= 0) SkeletonData::Lift(data._order, index, lower);
    }
}

// Each part is a picture in the figure's folder: "head.svg" is what the slot "head" shows at rest, "head_blink.svg" its
// look "blink", and "gold/head.svg" its part in the skin "gold".
void SkeletonReader::ReadParts(SkeletonData& data, const std::string& path) {
    for (const std::string& file : Files::List(path + "/")) {
        size_t dot = file.rfind('.');
        std::string_view ending = std::string_view(file).substr(std::min(dot, file.size()));
        if (ending == ".svg" || ending == ".png")
            ReadPart(data, file.substr(0, dot), std::string_view(file).substr(path.size() + 1, dot - path.size() - 1));
    }
}

void SkeletonReader::ReadPart(SkeletonData& data, const std::string& file, std::string_view name) {
    SkeletonData::Part part;
    if (size_t slash = name.find('/'); slash != name.npos) {
        part.skin = name.substr(0, slash);
        name.remove_prefix(slash + 1);
    }
    if (size_t line = name.find('_'); line != name.npos) {
        part.look = name.substr(line + 1);
        name = name.substr(0, line);
    }
    part.picture = Pictures::Get(file);

    bool isShown = false;
    for (const auto& slot : data._slots) {
        if (slot.picture != name) continue;
        isShown = true;
        part.slot = int(&slot - data._slots.data());
        std::erase_if(data._parts, [&](const SkeletonData::Part& old) {
            return old.slot == part.slot && old.skin == part.skin && old.look == part.look;
        });
        data._parts.push_back(part);
    }
    if (!isShown) Complain(fmt::format("no slot '{}' for {}", name, file));
}

void SkeletonReader::ReadAnimation(SkeletonData& data, const pugi::xml_node& node) {
    auto animation = std::make_shared<SkeletonAnimation>();
    if (auto like = node.attribute("like")) {
        if (auto* base = data.FindAnimation(like.value()))
            *animation = *base;
        else
            Complain(fmt::format("no animation '{}'", like.value()));
    }
    animation->name = node.attribute("name").value();
    animation->duration = node.attribute("length").as_float(animation->duration);
    animation->isLoop = node.attribute("loop").as_bool(animation->isLoop);
    if (node.child("order")) animation->orders.clear();
    if (node.child("event")) animation->events.clear();

    for (auto child : node.children()) {
        std::string_view kind = child.name(), name = child.attribute("name").value();
        float time = child.attribute("at").as_float();
        if (kind == "bone") {
            if (int bone = FindBone(data, name); bone >= 0) ReadBoneTracks(*animation, bone, child);
        } else if (kind == "slot") {
            if (int slot = FindSlot(data, name); slot >= 0) ReadSlotTracks(*animation, slot, child);
        } else if (kind == "order" && !child.attribute("slot")) {
            animation->orders.push_back({time});
        } else if (kind == "order") {
            int slot = FindSlot(data, child.attribute("slot").value());
            int above = FindSlot(data, child.attribute("above").value());
            if (slot >= 0 && above >= 0) animation->orders.push_back({time, slot, above});
        } else if (kind == "event") {
            animation->events.push_back({time, std::string(name), child.attribute("value").value()});
        }
    }
    auto byTime = [](const auto& a, const auto& b) { return a.time < b.time; };
    std::stable_sort(animation->orders.begin(), animation->orders.end(), byTime);
    std::stable_sort(animation->events.begin(), animation->events.end(), byTime);

    std::erase_if(data._animations, [&](const auto& old) { return old->name == animation->name; });
    data._animations.push_back(animation);
}

void SkeletonReader::ReadBoneTracks(SkeletonAnimation& animation, int bone, const pugi::xml_node& node) {
    ReadTrack(animation.turns, bone, node, "turn");
    ReadTrack(animation.moves, bone, node, "move");
    ReadTrack(animation.scales, bone, node, "scale");
}

void SkeletonReader::ReadSlotTracks(SkeletonAnimation& animation, int slot, const pugi::xml_node& node) {
    ReadTrack(animation.colors, slot, node, "color");
    ReadTrack(animation.looks, slot, node, "look");
}

template <typename T>
void SkeletonReader::ReadTrack(std::vector<SkeletonAnimation::Track<T>>& tracks, int target, const pugi::xml_node& node,
                               const char* attribute) {
    auto text = node.attribute(attribute);
    if (!text) return;
    std::erase_if(tracks, [&](const auto& old) { return old.target == target; });
    SkeletonAnimation::Track<T> track{target, {}};
    if (ReadKeys(text.value(), track.keys)) return tracks.push_back(std::move(track));
    Complain(fmt::format("animation {}: {} has invalid keys in {}='{}'", node.parent().attribute("name").value(),
                         node.attribute("name").value(), attribute, text.value()));
}

int SkeletonReader::FindBone(const SkeletonData& data, std::string_view name) const {
    int index = IndexNamed(data._bones, name);
    if (index < 0) Complain(fmt::format("no bone '{}'", name));
    return index;
}

int SkeletonReader::FindSlot(const SkeletonData& data, std::string_view name) const {
    int index = IndexNamed(data._slots, name);
    if (index < 0) Complain(fmt::format("no slot '{}'", name));
    return index;
}

void SkeletonReader::Complain(std::string_view what) const {
    Log::Warning(fmt::format("figure {}: {}", fmt::join(_files, " < "), what));
}
