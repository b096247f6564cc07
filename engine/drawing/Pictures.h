#pragma once

#include <memory>
#include <string>

class Picture;

// The pictures of the content, loaded on first use. Paths have no extension: SVG is tried first, then PNG and JPEG.
class Pictures {
public:
    // If the picture is missing, logs that and returns a stand-in. Until DropUnused frees it, Find returns it, too.
    static std::shared_ptr<const Picture> Get(const std::string& path);
    static std::shared_ptr<const Picture> Find(const std::string& path);  // null if there is no such file

    static void DropUnused();  // frees the pictures that nothing uses any more
};
