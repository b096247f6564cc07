#include "client/core/spare/TextList.h"

#include <pugixml.hpp>

#include "base/text/LetterCase.h"
#include "client/core/ResManager.h"
#include "client/core/SupportLanguageList.h"
#include "engine/controls/UITextList.h"
#include "engine/objects/FieldReader.h"

namespace {

struct Region {
    std::string_view suffix;
    std::vector<std::string_view> codes;
};

const Region regions[] = {
    {"_eu", {"BE", "BG", "CZ", "DK", "DE", "EE", "IE", "GR", "ES", "FR", "HR", "IT", "CY", "LV",
             "LT", "LU", "HU", "MT", "NL", "AT", "PL", "PT", "RO", "SI", "SK", "FI", "SE"}},
    {"_kor", {"KR"}},
    {"_jp", {"JP"}},
};

}  // namespace

void TextList::Fields(FieldReader& fields) {
    Component::Fields(fields);
    fields("folder", folder);
    fields("file", fname);
}

void TextList::FirstFrame() {
    auto locale = Util::ToUpper(SupportLanguageList::GetLocale());
    auto file = ResManager::GetText(folder, fname + std::string(Suffix(locale)));
    if (!file) return;
    pugi::xml_document document;
    document.load_buffer(file->data(), file->size());
    Object().Need<UITextList>().Add(document.document_element().text().get());
}

// A language code counts like the country code with the same letters, so Spanish and Portuguese players outside Europe
// get the European texts, too.
std::string_view TextList::Suffix(std::string_view locale) {
    for (auto& [suffix, codes] : regions)
        for (auto code : codes)
            if (locale.find(code) != locale.npos) return suffix;
    return "_eng";
}
