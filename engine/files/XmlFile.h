#pragma once

#include <memory>
#include <string>

#include "engine/files/Bytes.h"

namespace pugi {
class xml_document;
}

// Reads XML content. Returns null if the file is missing, malformed or beyond the limits. A malformed file is logged
// with the line of the error, one beyond the limits with the reason.
class XmlFile {
public:
    static std::unique_ptr<pugi::xml_document> Read(const std::string& path);  // without the extension
    static std::unique_ptr<pugi::xml_document> Parse(const Bytes& bytes, const std::string& name);
};
