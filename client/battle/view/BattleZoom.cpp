#include "client/battle/view/BattleZoom.h"

#include "client/battle/view/BattleBackground.h"
#include "client/core/Option.h"
#include "client/frame/screen/LetterBox.h"
#include "client/frame/scrolling/MoveScrollView.h"
#include "client/frame/scrolling/PinchZoom.h"
#include "engine/controls/Springs.h"
#include "engine/controls/UIScrollView.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Time.h"
#include "engine/widgets/UIWidget.h"

namespace {

constexpr float maxScale = 0.8f, touchFactor = 0.002f;
constexpr float notSaved = -10;
constexpr float layerWidth = 1.3f;  // relative to the stage's width
constexpr float groundLift = 100;
constexpr float endZoomTime = 0.01f, endZoomSpring = 40;

// Returns how much of the field's scrolling a layer follows, from 0 to 1. Layers further back move less.
float ShareOf(std::string_view layer) {
    if (layer == "Middle") return 0.7f;
    return layer == "Sky" || layer == "Upper" ? 0.35f : 1;
}

}  // namespace

void BattleZoom::Init(float backgroundSize, SceneObject& background, SceneObject& foreground, float pivot,
                      UIScrollView& scrollView) {
    _backgroundSize = backgroundSize;
    _background = background;
    _pivot = pivot;
    _scrollView = scrollView;

    // Don't let the player zoom out so far that the field is narrower than the screen.
    _minScale = std::max(Define::SCREEN_WIDTH / backgroundSize, _minScale);
    _pinchZoom = Object().Add<PinchZoom>();
    _pinchZoom->InitPinchZoom(maxScale, _minScale, maxScale, &scrollView);
    _pinchZoom->Changefactor(touchFactor);
    if (_minScale >= 1) {
        _isLock = true;
        _pinchZoom->SetScale(1);
        return _pinchZoom->SetEnabled(false);
    }

    const float saved = Option::GetOption(Option::OptionType::BattleStagePinchScale, notSaved) * maxScale;
    _pinchZoom->SetScale(_minScale <= saved ? saved : std::max(_minScale, maxScale));
    foreground.Need<UIWidget>().SetWidth(std::trunc(backgroundSize));
    FitLayers();
    UpdateZoom();
}

// Widens the layers on screens that are wider than a phone's, also if the window is resized during the fight.
void BattleZoom::FitLayers() {
    const float aspect = std::max(LetterBox::VisibleSize().x / LetterBox::width, 1.0f);
    if (std::exchange(_aspect, aspect) == aspect) return;
    const float width = std::trunc(_backgroundSize * layerWidth * aspect);
    for (SceneObject* layer : _background->Children()) {
        auto* widget = layer->Get<UIWidget>();
        if (!widget || !layer->IsActiveSelf()) continue;
        widget->SetWidth(std::trunc(width / std::max(layer->Scale().x, 1.0f)));
        layer->GetOrAdd<BattleBackground>().Init(_scrollView->Object(), BattleBackground::Movement::Horizontal,
                                                 ShareOf(layer->Name()));
    }
}

void BattleZoom::SetZoomEnable(bool enable) {
    if (_pinchZoom) _pinchZoom->SetEnabled(enable && _minScale < 1);
}

float BattleZoom::GetScale() const {
    return _pinchZoom ? _pinchZoom->_curScale : 1;
}

void BattleZoom::GameEndZoom(SceneObject& focusTarget, BattleZoomEndCallBack callback) {
    _focusTarget = focusTarget;
    _battleZoomEndCallBack = std::move(callback);
    _isBattleEndZoom = true;
    _battleZoomScale = _pinchZoom->_curScale;
    _battleEndZoomTime = 0;
    _pinchZoom->SetEnabled(false);
    _scrollView->Press(false);  // or a finger that drags the field would stop it from moving to the target
}

void BattleZoom::Update() {
    if (_isBattleEndZoom) UpdateEndZoom();
    if (_isLock || !_pinchZoom) return;
    FitLayers();
    UpdateZoom();
}

void BattleZoom::UpdateEndZoom() {
    if (_battleEndZoomTime <= 1) {
        _battleEndZoomTime += Time::Delta() / endZoomTime;
        return _pinchZoom->SetScale(Mix(_battleZoomScale, 1, std::min(_battleEndZoomTime, 1.0f)));
    }
    _isBattleEndZoom = false;
    _isLock = true;
    _battleZoomEndCallBack();
}

void BattleZoom::UpdateZoom() {
    const float scale = _pinchZoom->_curScale;
    if (scale != _lastUpdateScale) {
        _lastUpdateScale = scale;
        // Keep the ground in place while the field is scaled.
        const Vec2 place{0, _pivot * (1 - scale) + _pivot / 2 * (1 - scale) + groundLift};
        for (SceneObject* scaled : {&Object(), _background.Get()}) {
            scaled->SetScale(scale);
            scaled->SetPosition(place);
        }
        _scrollView->RestrictWithinBounds(true);
    }
    if (!_isBattleEndZoom || !_focusTarget) return;
    Util::MoveScrollView(*_scrollView, *_focusTarget);
    if (auto* spring = _scrollView->Object().Get<SpringPanel>()) spring->strength = endZoomSpring;
}
