#pragma once

#include "base/EnumNames.h"
#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

class UILabel;
enum class Key;
struct InputEvent;

// A text field with a single line. The player can type once the field has been touched or selected. The label shows the
// text, or a hint while there is no text.
class UIInput : public Component {
public:
    NESTED_ENUM(Validation, None, Integer, Float, Alphanumeric);

    Validation validation = Validation::None;
    int characterLimit = 0;  // if 0, a generous general limit applies

    std::vector<Callback<void()>> onSubmit;  // called when the player presses the return key
    std::vector<Callback<void()>> onChange;

    void Fields(FieldReader& fields) override;

    const std::string& Value() const { return _value; }
    void SetValue(std::string_view text);  // drops characters that aren't allowed or exceed the limit
    void SetHint(std::string hint);
    UILabel* Label() const;
    void SetLabel(UILabel& label);

    void Select();
    void Deselect();
    bool IsSelected() const { return Selected() == this; }
    static UIInput* Selected() { return _selected.Get(); }

    void Created() override;
    void Update() override;
    void Disabled() override { Deselect(); }
    void OnClick() override;

private:
    void Take(const InputEvent& event);
    void TakeComposed(const std::string& text);
    void TakeText(const std::string& text);
    void TakeEarlyKeys();
    void TakeKey(::Key key);
    void Submit();
    void Copy() const;
    // Replaces the selection with `letters`. If `mayExceedLimit`, the limit doesn't apply.
    void Replace(std::u32string_view letters, bool mayExceedLimit = false);
    void Erase(size_t end);  // erases the selection or, without one, from the caret to `end`
    void Mark(size_t anchor, size_t caret);
    void GoTo(size_t caret) { Mark(caret, caret); }
    size_t MaxLetters() const;
    bool IsAllowed(std::u32string_view text) const;
    void ShowText();

    static inline Ref<UIInput> _selected;

    Ref<UILabel> _label;
    float _labelAlpha = 1;
    std::string _hint;
    std::u32string _text;
    std::string _value;            // _text in UTF-8
    std::string _composed;         // characters still being composed, shown at the caret
    std::vector<::Key> _early;     // keys pressed while characters were being composed
    bool _mayExceedLimit = false;  // text arriving in this frame was composed and may exceed the limit
    size_t _caret = 0, _anchor = 0;
};
