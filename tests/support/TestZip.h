#pragma once

#include <zip.h>

#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

#include "engine/files/Files.h"
#include "support/TestFolder.h"

// Returns the bytes of a zip file with these names and contents, compressed or stored.
inline std::string TestZip(const std::vector<std::pair<std::string, std::string>>& files, bool isSmall = true) {
    TestFolder folder;
    auto path = folder.path / "test.zip";
    int error = 0;
    auto zip = zip_open(path.c_str(), ZIP_CREATE, &error);
    for (auto& [name, text] : files) {
        auto* source = zip_source_buffer(zip, text.data(), text.size(), 0);
        auto index = zip_file_add(zip, name.c_str(), source, ZIP_FL_ENC_UTF_8);
        if (!isSmall) zip_set_file_compression(zip, index, ZIP_CM_STORE, 0);
    }
    if (!zip || zip_close(zip) != 0) throw std::runtime_error("cannot write a zip file for the test");
    return *Files::Load(path);
}
