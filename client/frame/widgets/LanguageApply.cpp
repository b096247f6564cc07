#include "client/frame/widgets/LanguageApply.h"

#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UILabel.h"
#include "tables/TableManager.h"

void LanguageApply::Fields(FieldReader& fields) {
    fields("id", _languageID);
}

void LanguageApply::Apply() {
    if (auto* label = Object().Get<UILabel>()) label->SetText(TextOf(_languageID));
}

std::string_view LanguageApply::TextOf(int id) {
    const auto text = TableManager::String(id);
    return text.empty() ? TableManager::CommonString(id) : text;
}
