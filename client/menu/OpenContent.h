#pragma once

#include <optional>

#include "base/OrderedMap.h"
#include "client/player/progress/OpenContentRule.h"
#include "engine/objects/SingleComponent.h"

// In the first world the entries of the menu appear one by one. A new one shines until the player has been there.
class OpenContent : public PerScene<OpenContent> {
public:
    using Type = OpenContentType;
    using Data = OpenContentRule;

    static std::optional<Data> GetData(Type type) { return Data::Find(type); }
    static std::optional<Data> GetData(int stage) { return Data::FindStage(stage); }
    static Type FindOpenContentType(int stage);  // max when the stage opens nothing

    static void SaveButtonFx(Type type);  // the entry's popup has opened
    static void ResetButtonFx();

    void UpdateUI();
    void UpdateButtonFx();
    void Update() override;

private:
    OrderedMap<Type, Ref<SceneObject>> _targetForm;  // the buttons of the entries that have a rule
    Ref<SceneObject> _menuButtonFx, _menuList;
    bool _isFxInMenuList = false;
};
