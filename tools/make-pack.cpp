// Packs files and folders of the content:  make-pack packs/common.zip content Common

#include <cstdio>
#include <stdexcept>

#include "server/Packs.h"

int main(int count, char** words) try {
    if (count < 4) throw std::invalid_argument("usage: make-pack PACK CONTENT_FOLDER FILE_OR_FOLDER...");
    Packs::Make(words[1], words[2], {words + 3, words + count});
    return 0;
} catch (const std::exception& error) {
    std::fprintf(stderr, "make-pack: %s\n", error.what());
    return 1;
}
