#include "client/frame/LanguageApply.h"

#include "engine/FieldReader.h"
#include "engine/SceneObject.h"
#include "engine/UILabel.h"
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
