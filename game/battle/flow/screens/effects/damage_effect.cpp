// Floating numbers: damage over units, and gold.
#include <array>

#include "engine/base/clocks.h"
#include "engine/base/rng.h"
#include "engine/render/camera.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/effects/effect_mgr.h"
#include "game/battle/flow/screens/view_pool.h"
#include "game/battle/scene_objects/camera/camera_mgr.h"
#include "game/battle/scene_objects/units/unit_obj.h"
#include "game/battle/units/hits/util_hurt.h"
#include "game/battle/units/unit.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_effect {

// One number. It keeps its place and size on screen through zoom and shake. Its template's clip throws the
// label up, and newer numbers push it further.
class damage_effect : public component {
  public:
    static constexpr float TOTAL_TIME = 1;  // game seconds

    void bind(binder& b) override { b.part("txt", txt_); }
    void init() override { scale_origin_ = body().scale(); }

    void show(const ns_unit_obj::unit_obj* in_target, vec2 in_world, effect_mgr::number_type in_type,
              BBNumber in_amount) {
        const bool is_miss = in_type == effect_enum::damage_effect_type::MISS;
        set_text(txt_, is_miss ? ns_unit::util_hurt::MISS_TEXT : in_amount.ToString());
        time_ = lift_ = lift_wanted_ = 0;
        target_ = in_target;
        direction_ = in_target && is_upper_card(*in_target) ? -1 : 1;
        start_ = in_world;
        body().set_world_position(in_world);
        if (const camera* view = camera::main()) fixed_screen_pos_ = view->to_screen(in_world);
        body().move_last();
        body().set_active(true);
        late_update();
    }

    // Whether it would cover a newer number on the same unit, or is already beyond it.
    bool is_over(const damage_effect& in_newer) const {
        return this != &in_newer && target_ == in_newer.target_ && height() - in_newer.height() > -HEIGHT;
    }
    float overlap(const damage_effect& in_newer) const { return HEIGHT - (height() - in_newer.height()); }
    void push(float in_distance) { lift_wanted_ += in_distance; }

    void update() override {
        time_ += clocks::frame_time();
        lift_ = std::min(lift_ + LIFT_PER_SEC * clocks::frame_time(), lift_wanted_);
        if (time_ >= TOTAL_TIME) body().set_active(false);
    }

    void late_update() override {
        const camera* view = camera::main();
        if (!view) return;
        const float zoom = ns_camera::camera_mgr::instance().orthographic_size_scale();
        if (zoom > 0) body().set_scale(scale_origin_ * zoom);
        start_ = view->to_world(fixed_screen_pos_);
        if (txt_) body().set_world_position(place_on_screen(view->view()));
    }

  private:
    // In canvas units, like everything about the label.
    static constexpr float HEIGHT = 40, TOP_BARS = 180, LIFT_PER_SEC = 800;

    // The arena opponent's cards have no room above them, so their numbers are thrown down.
    static bool is_upper_card(const ns_unit_obj::unit_obj& in_target) {
        return in_target.team() == ns_team::team_enum::team_type::ENEMY_TEAM && in_target.unit() &&
               in_target.unit()->is_soldier();
    }

    // Throws the label in its direction, but neither off the screen nor into the top bars.
    vec2 place_on_screen(const area& in_screen) const {
        const float unit = body().scale().y, half_width = txt_->placed().lines()[0].width / 2 * unit;
        const vec2 thrown = txt_->body().position() * unit;
        const float x =
            std::clamp(start_.x + thrown.x, in_screen.x + half_width, in_screen.right() - half_width);
        const float y = start_.y + direction_ * (thrown.y + lift_ * unit);
        return vec2{x, std::min(y, in_screen.top() - TOP_BARS * unit)} - thrown;
    }

    // In its direction, and without the clip's motion, which is the same for all numbers.
    float height() const { return direction_ * start_.y / body().scale().y + lift_wanted_; }

    ref<label> txt_;
    ref<const ns_unit_obj::unit_obj> target_;
    vec2 scale_origin_{1, 1}, fixed_screen_pos_, start_;
    float time_ = 0;
    float lift_ = 0, lift_wanted_ = 0;
    float direction_ = 1;  // 1 up, -1 down
};

// Shows the damage numbers of effect_mgr. It has one template, as rows, for each look.
class damage_effect_list : public component {
  public:
    void bind(binder& b) override {
        for (size_t i = 0; i < rows_.size(); ++i) b.rows(ROW_NAMES[i], rows_[i]);
    }

    void listen() override {
        auto& effects = effect_mgr::instance();
        on(effects.event_make_damage_string,
           [this](ns_unit_obj::unit_obj& in_target, number_type in_type, BBNumber in_amount) {
               show_item(&in_target, in_target.damage_string_pos(), in_type, in_amount);
           });
        on(effects.event_make_damage_string2, [this](vec2 in_world, number_type in_type, BBNumber in_amount) {
            show_item(nullptr, in_world, in_type, in_amount);
        });
        on(effects.event_reset_damage_string, [this] { pool_.hide_all(); });
    }

  private:
    using number_type = effect_enum::damage_effect_type;

    static constexpr float SCATTER = 0.3f;  // world units
    // By number type, from ATK_HERO on.
    static constexpr std::string_view ROW_NAMES[] = {"atk_hero", "atk_soldier", "atk_monster",
                                                     "critical", "heal",        "miss"};

    void show_item(const ns_unit_obj::unit_obj* in_target, vec2 in_world, number_type in_type,
                   BBNumber in_amount) {
        const int kind = static_cast<int>(in_type) - static_cast<int>(number_type::ATK_HERO);
        if (kind < 0 || kind >= std::ssize(rows_)) return;
        auto* number = pool_.take(
            kind, [&] { return rows_[static_cast<size_t>(kind)].make(&ns_battle::contents_or(body())); });
        if (!number) return;
        const float x = in_world.x + cosmetic_rng::random_float(-SCATTER, SCATTER);
        const float y = in_world.y + cosmetic_rng::random_float(-SCATTER, SCATTER);
        number->show(in_target, {x, y}, in_type, in_amount);
        make_room(*number);
    }

    // The older numbers on the unit move on together, until the new one covers none of them.
    void make_room(const damage_effect& in_new) {
        const auto older = pool_.all_shown([&](const damage_effect& each) { return each.is_over(in_new); });
        float distance = 0;
        for (const damage_effect* each : older) distance = std::max(distance, each->overlap(in_new));
        for (damage_effect* each : older) each->push(distance);
    }

    std::array<row_maker, std::size(ROW_NAMES)> rows_;
    ns_battle::view_pool<damage_effect> pool_;
};

// A coloured number that stands still in the world.
class gold_effect : public component {
  public:
    static constexpr float TOTAL_TIME = 1.2f;  // game seconds

    void bind(binder& b) override { b.part("txt", txt_); }

    void show(vec2 in_position, color in_color, std::string_view in_text) {
        set_text(txt_, in_text);
        set_text_color(txt_, in_color);
        time_ = 0;
        body().set_position(in_position);
        body().move_last();
        body().set_active(true);
    }

    void update() override {
        time_ += clocks::frame_time();
        if (time_ >= TOTAL_TIME) body().set_active(false);
    }

  private:
    ref<label> txt_;
    float time_ = 0;
};

class gold_effect_list : public component {
  public:
    void bind(binder& b) override { b.rows("gold", row_); }

    void listen() override {
        on(effect_mgr::instance().event_make_gold_string, &gold_effect_list::onMake);
        on(effect_mgr::instance().event_reset_gold_string, [this] { pool_.hide_all(); });
    }

  private:
    void onMake(vec2 in_position, color in_color, std::string_view in_text) {
        if (in_text.empty() || !ns_battle::battle_mgr::instance().is_damage_enable()) return;
        auto* number = pool_.take(0, [this] { return row_.make(&ns_battle::contents_or(body())); });
        if (number) number->show(in_position, in_color, in_text);
    }

    row_maker row_;
    ns_battle::view_pool<gold_effect> pool_;
};

}  // namespace ns_effect

REGISTER_COMPONENT(ns_effect::damage_effect);
REGISTER_COMPONENT(ns_effect::damage_effect_list);
REGISTER_COMPONENT(ns_effect::gold_effect);
REGISTER_COMPONENT(ns_effect::gold_effect_list);
