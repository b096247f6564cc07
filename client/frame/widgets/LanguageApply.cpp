#include "client/frame/widgets/LanguageApply.h"

#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UILabel.h"
#include "tables/TableManager.h"

void LanguageApply::Fields(FieldReader& fields) {
    fields("id", _languageID);
}

void LanguageApply::Apply() {
    auto* label = Object().Get<UILabel>();
    if (!label) return;
    const auto text = TableManager::String(_languageID);
    label->SetText(text.empty() ? TableManager::CommonString(_languageID) : text);
}
