#pragma once

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"

class PinchZoom;
class UIScrollView;

// Zooms the field and its background: when the player pinches, and at the end onto the unit that decided the fight.
class BattleZoom : public Component {
public:
    using BattleZoomEndCallBack = Callback<void()>;

    void Init(float backgroundSize, SceneObject& background, SceneObject& foreground, float pivot,
              UIScrollView& scrollView);
    void SetZoomEnable(bool enable);
    void GameEndZoom(SceneObject& focusTarget, BattleZoomEndCallBack callback);
    float GetScale() const;  // 1 if the field can't be zoomed

    void Update() override;

private:
    void FitLayers();
    void UpdateEndZoom();
    void UpdateZoom();

    float _minScale = 0.5f;
    bool _isLock = false;
    Ref<SceneObject> _background;
    float _backgroundSize = 0;
    float _aspect = 0;  // width of the view, relative to a phone's, when the layers were last fitted
    float _pivot = 0;
    float _lastUpdateScale = 0;
    Ref<UIScrollView> _scrollView;
    Ref<PinchZoom> _pinchZoom;

    BattleZoomEndCallBack _battleZoomEndCallBack;
    Ref<SceneObject> _focusTarget;
    bool _isBattleEndZoom = false;
    float _battleZoomScale = 1;    // scale when the final zoom began
    float _battleEndZoomTime = 0;  // progress of the final zoom, from 0 to 1
};
