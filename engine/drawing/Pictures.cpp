#include "engine/drawing/Pictures.h"

#include "base/Log.h"
#include "engine/drawing/Picture.h"
#include "engine/files/ContentWatch.h"

namespace {

std::unordered_map<std::string, std::shared_ptr<const Picture>>& Known() {
    static auto& known = *new std::unordered_map<std::string, std::shared_ptr<const Picture>>;
    static ContentWatch content;
    if (content.HasChanged()) known.clear();
    return known;
}

}  // namespace

std::shared_ptr<const Picture> Pictures::Find(const std::string& path) {
    auto& known = Known();
    if (auto found = known.find(path); found != known.end()) return found->second;
    for (const char* ending : {".svg", ".png", ".jpg"})
        if (Bytes bytes = Files::Read(path + ending))
            return known[path] = std::make_shared<const Picture>(*bytes, path + ending);
    return nullptr;
}

std::shared_ptr<const Picture> Pictures::Get(const std::string& path) {
    if (auto found = Find(path)) return found;
    return Known()[path] = std::make_shared<const Picture>("", path);  // logs the path and becomes a stand-in
}

void Pictures::DropUnused() {
    std::erase_if(Known(), [](auto& entry) { return entry.second.use_count() == 1; });
}
