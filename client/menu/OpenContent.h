#pragma once

#include <optional>

#include "base/OrderedMap.h"
#include "client/player/progress/OpenContentRule.h"
#include "engine/objects/SingleComponent.h"

// In the first world, the menu's entries appear one by one. A new entry is highlighted until the player has opened it.
class OpenContent : public PerScene<OpenContent> {
public:
    using Type = OpenContentType;
    using Data = OpenContentRule;

    static std::optional<Data> GetData(Type type) { return Data::Find(type); }
    static std::optional<Data> GetData(int stage) { return Data::FindStage(stage); }
    static Type FindOpenContentType(int stage);  // returns `max` if the stage opens nothing

    static void SaveButtonFx(Type type);  // to be called when the entry's popup opens; ends the highlight
    static void ResetButtonFx();

    void UpdateUI();
    void UpdateButtonFx();
    void Update() override;

private:
    OrderedMap<Type, Ref<SceneObject>> _targetForm;  // the buttons of the entries that have a rule
    Ref<SceneObject> _menuButtonFx, _menuList;
    bool _isFxInMenuList = false;
};
