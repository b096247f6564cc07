#include "client/frame/WidgetExtension.h"

#include "client/frame/LanguageApply.h"
#include "engine/SceneObject.h"
#include "engine/UILabel.h"
#include "tables/TableManager.h"

void WidgetExtension::SetLanguage(UILabel& label, int languageCode) {
    if (auto* apply = label.Object().Get<LanguageApply>()) apply->_languageID = languageCode;
    label.SetText(TableManager::String(languageCode));
}
