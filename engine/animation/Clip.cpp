#include "engine/animation/Clip.h"

#include <fmt/format.h>

#include <pugixml.hpp>

#include "base/Log.h"
#include "engine/files/ContentWatch.h"
#include "engine/files/XmlFile.h"
#include "engine/objects/FieldReader.h"

namespace {

std::unordered_map<std::string, std::shared_ptr<const Clip>> clips;
ContentWatch content;

}  // namespace

Clip::Clip(std::string path, const pugi::xml_node& element) : _path(std::move(path)) {
    ReadPart("", element);
    FieldReader fields(element, _path);
    fields("wrap", _wrap);
    fields("length", _length);
}

void Clip::ReadPart(const std::string& path, const pugi::xml_node& element) {
    Part part{path, {}};
    for (auto& inner : element.children()) {
        std::string_view tag = inner.name();
        if (tag == "key")
            ReadKey(part, inner);
        else if (tag == "child")
            ReadPart((path.empty() ? "" : path + "/") + inner.attribute("path").value(), inner);
        else if (inner.type() == pugi::node_element)
            Log::Error(fmt::format("{}: a clip has no <{}>", _path, tag));
    }
    if (!part.tracks.empty()) _parts.push_back(std::move(part));
}

void Clip::ReadKey(Part& part, const pugi::xml_node& element) {
    float time = 0;
    Easing easing = Easing::Linear;
    FieldReader fields(element, _path);
    fields("time", time);
    fields("ease", easing);
    _length = std::max(_length, time);

    for (auto& property : ClipProperty::All()) {
        if (!fields.Text(property.name)) continue;
        auto track = std::find_if(part.tracks.begin(), part.tracks.end(),
                                  [&](auto& known) { return known.property == &property; });
        if (track == part.tracks.end()) track = part.tracks.insert(track, {&property, {}});
        Track::Key key{time, easing, property.parse(fields, property.name)};
        if (property.rule == ClipProperty::Jumping) key.easing = Easing::Hold;
        track->keys.insert(track->After(time), std::move(key));
    }
}

std::vector<Clip::Track::Key>::const_iterator Clip::Track::After(float time) const {
    return std::upper_bound(keys.begin(), keys.end(), time, [](float t, auto& key) { return t < key.time; });
}

ClipValue Clip::Track::At(float time) const {
    auto next = After(time);
    if (next == keys.begin()) return next->value;
    const Key& last = *(next - 1);
    ClipValue value = last.value;
    if (next == keys.end()) return value;
    float factor = Ease(next->easing, (time - last.time) / (next->time - last.time));
    for (size_t i = 0; i < value.numbers.size(); ++i)
        value.numbers[i] = Mix(value.numbers[i], next->value.numbers[i], factor);
    return value;
}

std::shared_ptr<const Clip> Clips::Find(const std::string& path) {
    if (content.HasChanged()) Clear();
    if (auto known = clips.find(path); known != clips.end()) return known->second;
    auto document = XmlFile::Read(path + ".clip");
    return clips[path] = document ? std::make_shared<Clip>(path, document->document_element()) : nullptr;
}

std::shared_ptr<const Clip> Clips::Get(const std::string& path) {
    if (auto found = Find(path)) return found;
    Log::Error(fmt::format("there is no clip \"{}\"", path));
    return clips[path] = std::make_shared<Clip>(path);
}

void Clips::Clear() {
    clips.clear();
}
