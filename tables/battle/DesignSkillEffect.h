#pragma once

#include "tables/reading/TableBase.h"

// The effect and sound played when characters attack, are hit, shoot or gain a buff.
struct DesignSkillEffectData {
    enum class Location { Target, BattleZone, Screen, BattleZoneViewCenter, BattleZoneOffset };
    enum class Position { Normal, Ground };  // on a target: at its middle or at its feet

    int _id = 0;
    TemplateData _templateData;
    Location _location{};
    Position _position{};
    bool _scale = false;  // whether the effect scales with its character
    bool _soundOverlap = false;
    std::string _soundFolder, _soundName;
    int _arrowSpeed = 0, _arrowHeight = 0;
    float _shaking = 0;      // how long the character that is hit shakes, in seconds
    bool _isGround = false;  // drawn beneath the characters
    Color _color;            // tint of the character that is hit; white for none

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _location, _position, _soundFolder, _soundName, _arrowSpeed, _arrowHeight, _shaking, _color);
        f.Template("folder", "prefab", self._templateData);
        f.Flag1("scale", self._scale);
        f.Flag1("soundOverlap", self._soundOverlap);
        f.Flag1("isGround", self._isGround);
    }
};
class DesignSkillEffect : public Table<DesignSkillEffectData> {};

// A buff as the battle shows it.
struct DesignBuffData {
    enum class BuffType { Buff, DeBuff, Invincible };

    int _id = 0;
    BuffType _buffType{};
    SpriteData _sprite;
    int _buffEffect = 0;  // effect shown while the buff lasts

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        f("buffSkillId", self._id);
        f("buffCheck", self._buffType);
        f.Sprite("folder", "atlas", "image", self._sprite);
        f("buffEffect", self._buffEffect);
    }
};
class DesignBuff : public Table<DesignBuffData> {};
