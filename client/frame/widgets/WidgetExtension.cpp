#include "client/frame/widgets/WidgetExtension.h"

#include "client/core/ResManager.h"
#include "client/frame/widgets/LanguageApply.h"
#include "engine/controls/UIButton.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UILabel.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UISprite.h"
#include "tables/TableManager.h"
#include "tables/reading/DesignReferences.h"

void WidgetExtension::SetLanguage(UILabel& label, int languageCode) {
    if (auto* apply = label.Object().Get<LanguageApply>()) apply->_languageID = languageCode;
    label.SetText(TableManager::String(languageCode));
}

void WidgetExtension::SetButtonSprite(SceneObject& button, const SpriteData& sprite) {
    ResManager::SetAtlas(button.Need<UISprite>(), sprite);
    button.Need<UIButton>().SetNormalSprite(sprite._image);
}

void WidgetExtension::RaisePanels(SceneObject& root, int depth) {
    for (auto* panel : root.AllBelow<UIPanel>()) panel->SetDepth(panel->Depth() + depth);
}
