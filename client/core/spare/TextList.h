#pragma once

#include <string>

#include "engine/objects/Component.h"

// Shows a long text, such as a contract, that is worded differently from region to region.
class TextList : public Component {
public:
    void Fields(FieldReader& fields) override;
    void FirstFrame() override;

    // Returns the suffix of the text's file name for a locale such as "DE_DE".
    static std::string_view Suffix(std::string_view locale);

private:
    std::string folder, fname;
};
