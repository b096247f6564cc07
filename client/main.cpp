#include <malloc.h>

#include <cstdio>

#include "client/program/Program.h"
#include "client/program/Walk.h"

int main(int count, char** words) try {
    // Left to itself the allocator keeps the memory of large rasters that are gone, once for each thread.
    mallopt(M_MMAP_THRESHOLD, 128 << 10);

    auto options = ProgramOptions::Read({words + 1, words + count});
    if (options.isHelp) {
        std::fputs(ProgramOptions::Help().c_str(), stdout);
        return 0;
    }
    if (!options.stepsFile.empty()) return PlayWalk(options);
    Program(options).Run();
    return 0;
} catch (const std::exception& error) {
    std::fprintf(stderr, "emberstage: %s\n", error.what());
    return 1;
}
