#include "engine/objects/Graveyard.h"

#include "engine/objects/ComponentSteps.h"

namespace {

std::vector<std::unique_ptr<SceneObject>> objects;
std::vector<std::unique_ptr<Component>> components;

}  // namespace

void Graveyard::Take(std::unique_ptr<SceneObject> object) {
    objects.push_back(std::move(object));
}

void Graveyard::Take(std::unique_ptr<Component> component) {
    components.push_back(std::move(component));
}

void Graveyard::Sweep() {
    Routines::FreeFinished();
    // Destructors may destroy further objects, which the next round frees.
    while (!objects.empty() || !components.empty()) {
        ComponentSteps::Sweep();
        auto goneObjects = std::exchange(objects, {});
        auto goneComponents = std::exchange(components, {});
    }
}
