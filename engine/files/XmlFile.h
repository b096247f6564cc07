#pragma once

#include <memory>
#include <string>

#include "engine/files/Bytes.h"

namespace pugi {
class xml_document;
}

// Content in XML. A malformed file is logged with the place of the fault; a missing one is no fault.
class XmlFile {
public:
    static std::unique_ptr<pugi::xml_document> Read(const std::string& path);  // without the ending
    static std::unique_ptr<pugi::xml_document> Parse(const Bytes& bytes, const std::string& name);
};
