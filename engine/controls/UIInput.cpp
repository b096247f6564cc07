#include "engine/controls/UIInput.h"

#include <SDL_events.h>
#include <SDL_keyboard.h>

#include "base/text/Utf8.h"
#include "engine/device/Device.h"
#include "engine/drawing/Canvas.h"
#include "engine/input/BoxCollider.h"
#include "engine/input/HitTest.h"
#include "engine/input/Input.h"
#include "engine/input/TouchMessages.h"
#include "engine/input/Touches.h"
#include "engine/objects/FieldReader.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UILabel.h"

namespace {

constexpr float hintAlpha = 0.55f;
constexpr size_t maxLineLength = 1000;  // in characters; the player may paste a whole book

// The caret, or the highlight over selected text.
class InputCaret : public UIWidget {
public:
    void Show(Vec2 from, Vec2 to, float height) {
        constexpr float width = 3;
        _isHighlight = from != to;
        _box = {from, from};
        _box.Include(to);
        _box = Rect::Around(_box.Center(), {_isHighlight ? _box.Size().x : width, height});
        _shown = Time::RealNow();
    }
    void Draw(Canvas& canvas, const Color& color) override {
        bool isOn = std::fmod(Time::RealNow() - _shown, 1) < 0.5;
        if (_isHighlight || isOn)
            canvas.DrawBox(Object().World(), _box, color * Color{1, 1, 1, _isHighlight ? 0.3f : 1});
    }

private:
    Rect _box;
    bool _isHighlight = false;
    double _shown = 0;
};

// Whether `text` has only digits, after an optional minus sign. With mayHavePoint, one decimal point is allowed too.
bool IsNumber(std::u32string_view text, bool mayHavePoint) {
    if (text.starts_with(U'-')) text.remove_prefix(1);
    for (char32_t letter : text) {
        if (letter == U'.' && std::exchange(mayHavePoint, false)) continue;
        if (letter < U'0' || letter > U'9') return false;
    }
    return true;
}

bool IsAlphanumeric(char32_t letter) {
    return letter < 128 && std::isalnum(static_cast<int>(letter));
}

}  // namespace

void UIInput::Fields(FieldReader& fields) {
    fields("hint", _hint);
    fields("limit", characterLimit);
    fields("validation", validation);
}

void UIInput::Created() {
    auto* label = Object().GetBelow<UILabel>();
    if (label && !_label) SetLabel(*label);
}

UILabel* UIInput::Label() const {
    return _label.Get();
}

void UIInput::SetLabel(UILabel& label) {
    _label = label;
    _labelAlpha = label.Alpha();
    if (_hint.empty()) _hint = label.Text();
    TextStyle style = label.Style();
    style.markup = false;
    label.SetStyle(style);
    ShowText();
}

void UIInput::SetHint(std::string hint) {
    _hint = std::move(hint);
    ShowText();
}

void UIInput::SetValue(std::string_view text) {
    _anchor = 0;
    _caret = _text.size();
    Replace(Utf8::Decode(text));
}

size_t UIInput::MaxLetters() const {
    return characterLimit > 0 ? static_cast<size_t>(characterLimit) : maxLineLength;
}

bool UIInput::IsAllowed(std::u32string_view text) const {
    switch (validation) {
        case Validation::None: return true;
        case Validation::Integer: return IsNumber(text, false);
        case Validation::Float: return IsNumber(text, true);
        case Validation::Alphanumeric: return std::all_of(text.begin(), text.end(), IsAlphanumeric);
    }
    return false;
}

void UIInput::Replace(std::u32string_view letters, bool mayExceedLimit) {
    auto [begin, end] = std::minmax(_caret, _anchor);
    std::u32string text = _text.substr(0, begin), rest = _text.substr(end);
    for (char32_t letter : letters) {
        if (!mayExceedLimit && text.size() + rest.size() >= MaxLetters()) break;
        if (letter >= U' ' && IsAllowed(text + letter + rest)) text += letter;
    }
    _caret = _anchor = text.size();
    text += rest;
    bool isChanged = text != _text;
    _text = std::move(text);
    _value = Utf8::Encode(_text);
    ShowText();
    if (!isChanged) return;
    for (auto& call : std::vector(onChange)) call();
}

void UIInput::Select() {
    if (IsSelected() || !IsActive()) return;
    if (auto* other = Selected()) other->Deselect();
    _selected = this;
    Input::SetWriter({this, &UIInput::Take});
    GoTo(_text.size());
    SDL_StartTextInput();
    // Some input methods deliver their last composed text only now. Deselect has already written that text, so drop it.
    SDL_PumpEvents();
    SDL_FlushEvents(SDL_TEXTEDITING, SDL_TEXTINPUT);
}

void UIInput::Deselect() {
    if (!IsSelected()) return;
    _selected = nullptr;
    Input::SetWriter({});
    SDL_StopTextInput();
    // Keep the characters that are still being composed. In Korean, that's the last syllable.
    if (!_composed.empty()) Replace(Utf8::Decode(std::exchange(_composed, {})), true);
    TakeEarlyKeys();
    ShowText();
}

void UIInput::OnClick() {
    Select();
    if (!_label || _text.empty()) return;
    size_t index = _label->IndexAt(TouchMessages::HitPoint());
    GoTo(Utf8::Count(std::string_view(_value).substr(0, index)));
}

void UIInput::Update() {
    if (!IsSelected()) return;
    TakeEarlyKeys();
    for (auto& touch : Touches::All()) {
        if (touch.phase != Touch::Began || Touches::IsWheel()) continue;
        // While characters are being composed, a touch on the field itself ends the input as well. That writes the
        // characters where they are, before the click selects the field again and moves the caret.
        auto* hit = HitTest::At(touch.point);
        if (!hit || &hit->Object() != &Object() || !_composed.empty()) return Deselect();
    }
}

void UIInput::Take(const InputEvent& event) {
    // The back key ends the input, just as it closes the keyboard on a phone.
    if (event.kind == InputEvent::KeyUp && event.key == Key::Back) return Deselect();
    // Submit when the key is released: some input methods deliver the composed text only after the key was pressed.
    if (event.kind == InputEvent::KeyUp && event.key == Key::Enter) return Submit();
    // A key may make the input method deliver the composed text. That text arrives after the key, but in the same
    // frame, so the key has to wait for it.
    if (event.kind == InputEvent::KeyDown) return _composed.empty() ? TakeKey(event.key) : _early.push_back(event.key);
    if (event.kind == InputEvent::Compose) TakeComposed(event.text), ShowText();
    if (event.kind == InputEvent::Text) TakeText(event.text);
}

// Text from an input method is accepted as the player saw it, even beyond the limit: cutting off a name would silently
// turn it into a different one. Long text arrives in pieces, and some input methods first report that the composition
// is empty. So _mayExceedLimit applies to all text that arrives in the same frame.
void UIInput::TakeComposed(const std::string& text) {
    const bool hadRoom = _text.size() < MaxLetters() || _anchor != _caret;
    if (text.empty() && hadRoom && !_composed.empty()) _mayExceedLimit = true;
    _composed = text;
}

void UIInput::TakeText(const std::string& text) {
    if (!_early.empty()) _mayExceedLimit = true;
    TakeComposed({});
    Replace(Utf8::Decode(text), _mayExceedLimit);
}

void UIInput::TakeEarlyKeys() {
    _mayExceedLimit = false;
    for (::Key key : std::exchange(_early, {})) TakeKey(key);
}

void UIInput::TakeKey(::Key key) {
    switch (key) {
        case Key::Backspace: return Erase(_caret > 0 ? _caret - 1 : 0);
        case Key::Delete: return Erase(_caret + 1);
        case Key::Left: return GoTo(_caret > 0 ? _caret - 1 : 0);
        case Key::Right: return GoTo(_caret + 1);
        case Key::Home: return GoTo(0);
        case Key::End: return GoTo(_text.size());
        case Key::SelectAll: return Mark(0, _text.size());
        case Key::Copy: return Copy();
        case Key::Cut: Copy(); return Replace({});
        case Key::Paste: return Replace(Utf8::Decode(Device::Clipboard()));
        default: return;
    }
}

void UIInput::Mark(size_t anchor, size_t caret) {
    _anchor = std::min(anchor, _text.size());
    _caret = std::min(caret, _text.size());
    ShowText();
}

void UIInput::Erase(size_t end) {
    if (_anchor == _caret) _anchor = std::min(end, _text.size());
    Replace({});
}

void UIInput::Copy() const {
    auto [begin, end] = std::minmax(_caret, _anchor);
    if (begin != end) Device::SetClipboard(Utf8::Encode(_text.substr(begin, end - begin)));
}

void UIInput::Submit() {
    Deselect();
    for (auto& call : std::vector(onSubmit)) call();
}

void UIInput::ShowText() {
    if (!_label) return;
    auto place = [&](size_t letter) { return Utf8::Encode(_text.substr(0, letter)).size(); };
    std::string shown = _value;
    shown.insert(place(_caret), _composed);
    _label->SetText(shown.empty() ? _hint : shown);
    _label->SetAlpha(_labelAlpha * (shown.empty() ? hintAlpha : 1));

    auto* caret = _label->Object().GetBelow<InputCaret>();
    if (!caret) caret = &_label->Object().Create("Caret").Add<InputCaret>();
    caret->Object().SetActive(IsSelected());
    caret->SetDepth(_label->Depth() + 1);
    caret->SetColor(_label->Tint());
    caret->Show(_label->CaretAt(place(_anchor)), _label->CaretAt(place(_caret) + _composed.size()), _label->FontSize());
}
