#include "engine/widgets/BeforeDraw.h"

#include "engine/objects/Component.h"

namespace {

std::vector<Callback<void()>> calls;

}  // namespace

void BeforeDraw::Call(Callback<void()> call) {
    // If frames are never drawn, the calls of destroyed components would pile up, so remove them before the list grows.
    if (calls.size() == calls.capacity()) std::erase_if(calls, [](auto& waiting) { return !waiting; });
    calls.push_back(std::move(call));
}

void BeforeDraw::CallAll() {
    for (auto& call : std::exchange(calls, {})) call();
}
