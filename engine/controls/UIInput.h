#pragma once

#include "base/EnumNames.h"
#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

class UILabel;
enum class Key;
struct InputEvent;

// A line that the player writes, once the field has been touched or selected. Its label shows the text or, while there
// is none, a hint.
class UIInput : public Component {
public:
    NESTED_ENUM(Validation, None, Integer, Float, Alphanumeric);

    Validation validation = Validation::None;
    int characterLimit = 0;  // in letters; 0: a long line

    std::vector<Callback<void()>> onSubmit;  // with the return key
    std::vector<Callback<void()>> onChange;

    void Fields(FieldReader& fields) override;

    const std::string& Value() const { return _value; }
    void SetValue(std::string_view text);  // as far as the rules above allow it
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
    void Replace(std::u32string_view letters, bool isWhole = false);  // what is marked; whole: beyond the limit, too
    void Erase(size_t end);                                           // what is marked, else from the caret to `end`
    void Mark(size_t anchor, size_t caret);
    void GoTo(size_t caret) { Mark(caret, caret); }
    size_t MostLetters() const;
    bool IsAllowed(std::u32string_view text) const;
    void ShowText();

    static inline Ref<UIInput> _selected;

    Ref<UILabel> _label;
    float _labelAlpha = 1;
    std::string _hint;
    std::u32string _text;
    std::string _value;         // the same, as others read it
    std::string _composed;      // letters that are still being put together, at the caret
    std::vector<::Key> _early;  // came while letters were being put together
    bool _isWhole = false;      // what this frame brings was composed
    size_t _caret = 0, _anchor = 0;
};
