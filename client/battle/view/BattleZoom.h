#pragma once

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

class PinchZoom;
class UIScrollView;

// The scale of the field and its background: by the player's pinch, and at the end towards the unit that decided.
class BattleZoom : public Component {
public:
    using BattleZoomEndCallBack = Callback<void()>;

    void Init(float backgroundSize, SceneObject& background, SceneObject& foreground, float pivot,
              UIScrollView& scrollView);
    void SetZoomEnable(bool enable);
    void GameEndZoom(SceneObject& focusTarget, BattleZoomEndCallBack callback);
    float GetScale() const;  // 1 where the field cannot be zoomed

    void Update() override;

private:
    void FitLayers();
    void UpdateEndZoom();
    void UpdateZoom();

    float _minScale = 0.5f;
    bool _isLock = false;
    Ref<SceneObject> _background;
    float _backgroundSize = 0;
    float _aspect = 0;  // that the layers were fitted to
    float _pivot = 0;
    float _lastUpdateScale = 0;
    Ref<UIScrollView> _scrollView;
    Ref<PinchZoom> _pinchZoom;

    BattleZoomEndCallBack _battleZoomEndCallBack;
    Ref<SceneObject> _focusTarget;
    bool _isBattleEndZoom = false;
    float _battleZoomScale = 1;    // when it began
    float _battleEndZoomTime = 0;  // from 0 to 1
};
