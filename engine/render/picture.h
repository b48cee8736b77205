#pragma once
#include <span>

#include "engine/base/names.h"
#include "engine/render/drawable.h"
#include "engine/render/sprite.h"
#include "engine/scene/measured.h"

struct quad;

// Draws a sprite in its node's rectangle. Without a rectangle it is drawn at its native size, 100 units to a
// world unit, centred on the node.
class picture : public drawable, public measured {
  public:
    enum class filling : int { WHOLE, RIGHTWARDS, LEFTWARDS, UPWARDS, DOWNWARDS, ROUND };
    static constexpr member_name<filling> FILLING_NAMES[] = {
        {filling::WHOLE, "whole"},     {filling::RIGHTWARDS, "rightwards"}, {filling::LEFTWARDS, "leftwards"},
        {filling::UPWARDS, "upwards"}, {filling::DOWNWARDS, "downwards"},   {filling::ROUND, "round"}};
    friend constexpr auto names_of(filling) { return std::span(FILLING_NAMES); }

    void bind(binder& b) override;
    void paint(painter& p) override;
    bool contains(vec2 in_world) const override;

    const sprite* shown() const { return sprite_; }
    void set_sprite(const sprite* in_sprite);  // null hides it
    void set_native_size();                    // sets the rectangle to the sprite's size

    float fill_amount() const { return fill_amount_; }
    void set_fill_amount(float in_amount);  // 0 to 1
    void set_fill_kind(filling in_kind);

    area painted_area() const;  // in the node's space

    // The native size, scaled down to fit a narrow width. A sliced picture has no preferred size.
    float preferred_width() const override;
    float preferred_height(float in_width) const override;

  private:
    void paint_tile(painter& p, quad in_tile, const area& in_box) const;

    const sprite* sprite_ = nullptr;
    float fill_amount_ = 1;
    filling fill_kind_ = filling::RIGHTWARDS;
    bool is_sliced_ = false;
    bool keeps_ratio_ = false;
};
