#include <SDL_messagebox.h>
#include <malloc.h>

#include <csignal>
#include <cstdio>

#include "client/program/Program.h"
#include "client/program/Walk.h"
#include "engine/Screen.h"

namespace {

// Who starts the game by a click sees no terminal.
void Play(const ProgramOptions& options) {
    try {
        Program(options).Run();
    } catch (const std::exception& error) {
        Screen::Close();
        if (!options.isOffscreen) SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, "Emberstage", error.what(), nullptr);
        throw;
    }
}

}  // namespace

int main(int count, char** words) try {
    // Left to itself the allocator keeps the memory of large rasters that are gone, once for each thread.
    mallopt(M_MMAP_THRESHOLD, 128 << 10);
    std::signal(SIGPIPE, SIG_IGN);  // who no longer reads the log does not end the game

    auto options = ProgramOptions::Read({words + 1, words + count});
    if (options.isHelp) {
        std::fputs(ProgramOptions::Help().c_str(), stdout);
        return 0;
    }
    if (!options.stepsFile.empty()) return PlayWalk(options);
    Play(options);
    return 0;
} catch (const std::exception& error) {
    std::fprintf(stderr, "emberstage: %s\n", error.what());
    return 1;
}
