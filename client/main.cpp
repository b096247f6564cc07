#include <SDL_messagebox.h>
#include <malloc.h>

#include <csignal>
#include <cstdio>

#include "client/program/Program.h"
#include "client/program/Walk.h"
#include "engine/Screen.h"

namespace {

// A player who starts the game with a click has no terminal, so a window shows the error.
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
    // Without a fixed threshold, the allocator keeps the memory of freed large rasters, once for each thread.
    mallopt(M_MMAP_THRESHOLD, 128 << 10);
    // Without this, the game would end when the program that reads its log does.
    std::signal(SIGPIPE, SIG_IGN);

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
