#include "engine/objects/Scenes.h"

#include "engine/objects/Graveyard.h"
#include "engine/objects/Template.h"

namespace {

class SceneLoad : public Waitable {
public:
    explicit SceneLoad(std::string name) : name(std::move(name)) {}
    bool IsDone() const override { return isDone; }

    std::string name;
    bool isDone = false;
};

std::unique_ptr<SceneObject> world;
std::vector<std::shared_ptr<SceneLoad>> requested;
std::string activeName;

}  // namespace

std::shared_ptr<const Waitable> Scenes::Load(std::string name) {
    return requested.emplace_back(std::make_shared<SceneLoad>(std::move(name)));
}

const std::string& Scenes::ActiveName() {
    return activeName;
}

SceneObject& Scenes::Current() {
    return Top("Scene");
}

SceneObject& Scenes::Kept() {
    return Top("Kept");
}

SceneObject& Scenes::Top(const char* name) {
    if (!world) {
        world = std::make_unique<SceneObject>("World");
        world->_isAwake = world->_isActive = true;
    }
    SceneObject* top = world->Find(name);
    return top ? *top : world->Create(name);
}

SceneObject* Scenes::Find(std::string_view name) {
    SceneObject* found = Current().FindDeep(name);
    return found ? found : Kept().FindDeep(name);
}

void Scenes::EnterRequested() {
    for (auto& load : std::exchange(requested, {})) {
        Current().DestroyChildren();
        Graveyard::Sweep();
        activeName = load->name;
        Templates::Get("Scene/" + load->name)->Make(Current());
        load->isDone = true;
    }
}

void Scenes::Clear() {
    requested.clear();
    activeName.clear();
    if (world) world->DestroyChildren();
    Graveyard::Sweep();
    world.reset();
}
