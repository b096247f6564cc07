#pragma once

#include "engine/text/TextBlock.h"
#include "engine/widgets/UIWidget.h"

// Shows text. The widget's colour is the colour of the letters, and its size is the box around the text.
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
    Vec2 TextSize() const;                      // the size of the text itself
    std::string LinkAt(Vec2 worldPoint) const;  // the address of the link at this point, or an empty string
    // For text input. An index counts the bytes of the text. The caret's position is in local coordinates.
    Vec2 CaretAt(size_t index) const;
    size_t IndexAt(Vec2 worldPoint) const;
    const TextBlock& Block() const { return _block; }

    void Draw(Canvas& canvas, const Color& color) override;

private:
    void FitStyle() const;
    Rect Reach() const;
    Vec2 InBlock(Vec2 worldPoint) const;

    mutable TextBlock _block;  // gets the widget's size and colour when it's measured or drawn
};
