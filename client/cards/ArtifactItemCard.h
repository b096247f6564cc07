#pragma once

#include "engine/objects/Component.h"
#include "tables/reading/Row.h"

class UISprite;
struct DesignRelicData;

// The card of a relic, 96 x 96.
class ArtifactItemCard : public Component {
public:
    static ArtifactItemCard& Add(SceneObject& parent, int relicId);
    static void Remove(SceneObject& parent);
    using Component::Remove;

    void SetCard(int relicId);
    void UpdateInfo();
    void SetOff(bool isShow);  // dims the card

    Row<DesignRelicData> GetDesignRelic() const { return _designRelic; }
    UISprite& GetRenderTarget() const;

private:
    Row<DesignRelicData> _designRelic;
};
