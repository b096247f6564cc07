#include "client/frame/widgets/WidgetExtension.h"

#include "client/frame/widgets/LanguageApply.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UILabel.h"
#include "tables/TableManager.h"

void WidgetExtension::SetLanguage(UILabel& label, int languageCode) {
    if (auto* apply = label.Object().Get<LanguageApply>()) apply->_languageID = languageCode;
    label.SetText(TableManager::String(languageCode));
}
