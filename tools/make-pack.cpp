// Packs a folder of the content for the game to download:  make-pack content/Common packs/common.zip

#include <cstdio>
#include <stdexcept>

#include "server/Packs.h"

int main(int count, char** words) try {
    if (count != 3) throw std::invalid_argument("it takes a folder and the pack to make of it");
    Packs::Make(words[1], words[2]);
    return 0;
} catch (const std::exception& error) {
    std::fprintf(stderr, "make-pack: %s\n", error.what());
    return 1;
}
