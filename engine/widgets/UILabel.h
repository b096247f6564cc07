#pragma once

#include "engine/text/TextBlock.h"
#include "engine/widgets/UIWidget.h"

// A text. The widget's colour is the colour of the letters, its size the box that they stand in.
class UILabel : public UIWidget {
public:
    void Fields(FieldReader& fields) override;

    const std::string& Text() const { return _block.Text(); }
    void SetText(std::string_view text) { _block.SetText(text); }

    const TextStyle& Style() const { return _block.Style(); }
    void SetStyle(const TextStyle& style) { _block.SetStyle(style); }
    float FontSize() const { return Style().size; }
    void SetFontSize(float size);

    Vec2 Size() const override;
    Vec2 TextSize() const;                      // of what is written in it
    std::string LinkAt(Vec2 worldPoint) const;  // the address of a link in the text, or nothing
    // For who writes in it. An index counts the bytes of the text; places are on the label's sheet.
    Vec2 CaretAt(size_t index) const;
    size_t IndexAt(Vec2 worldPoint) const;
    const TextBlock& Block() const { return _block; }

    void Draw(Canvas& canvas, const Color& color) override;

private:
    void FitStyle() const;
    Rect Reach() const;
    Vec2 InBlock(Vec2 worldPoint) const;

    mutable TextBlock _block;  // takes the widget's size and colour when it is measured or drawn
};
