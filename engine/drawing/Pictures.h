#pragma once

#include <memory>
#include <string>

class Picture;

// The pictures of the content, read when first asked for. A path has no ending: SVG comes before PNG and JPEG.
class Pictures {
public:
    // A missing one is logged once and a stand-in given.
    static std::shared_ptr<const Picture> Get(const std::string& path);
    static std::shared_ptr<const Picture> Find(const std::string& path);  // none when there is no such file

    static void DropUnused();  // what no widget shows any more
};
