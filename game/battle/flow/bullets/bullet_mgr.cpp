/*
 * Carries a shot from the request to the damage. make_bullet waits out the delay, then launch
 * either attacks at once or offers the projectile through event_make, and the cues given to the
 * view lead back through hit and land to attack. The flights in items_ together decide when the
 * bullet flag falls: it stays up until the last of them has landed.
 */
#include "game/battle/flow/bullets/bullet_mgr.h"

#include "engine/base/rng.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/scene_objects/camera/camera_shake_mgr.h"
#include "game/battle/scene_objects/units/unit_obj_mgr.h"
#include "game/battle/units/hits/util_hurt.h"
#include "game/battle/units/unit.h"
#include "game/core/time/timer_helper.h"

CREATE_MANAGER(ns_bullet::bullet_mgr)

namespace ns_bullet {

struct bullet_mgr::flight : pooled {
    explicit flight(const bullet_obj_data& in_shot) : shot(in_shot) {}

    bullet_obj_data shot;
    cues waits;
    bool did_hurt = false;
    bool did_land = false;
};

bullet_mgr::bullet_mgr() = default;
bullet_mgr::~bullet_mgr() = default;

bool bullet_mgr::make_bullet(bullet_obj_data in_shot, float in_delay_sec) {
    auto& info = ns_battle::battle_info_mgr::instance();
    // Read before the delay starts, so a delayed shot carries the rectangle from the moment of the
    // request.
    in_shot.hit_rect = in_shot.target_data.hit_rect;
    if (in_delay_sec <= 0 || info.is_battle_skip_ing()) {
        launch(in_shot);
        return true;
    }
    return ns_timer::timer_helper::instance().start_using_sec(ns_timer::timer_enum::type::BULLET,
                                                              in_delay_sec, false, *this,
                                                              [this, &info, shot = std::move(in_shot)] {
                                                                  launch(shot);
                                                                  // A direct hit, or a shot whose target is gone, does
                                                                  // not pass through land(), which makes this call for
                                                                  // projectiles.
                                                                  info.refresh_action_ing_end();
                                                              });
}

void bullet_mgr::launch(const bullet_obj_data& in_shot) {
    if (!in_shot.unit_target()) return;
    auto& info = ns_battle::battle_info_mgr::instance();
    if (info.is_battle_skip_ing() || in_shot.bullet_index == bullet_enum::index::NONE) {
        if (in_shot.unit_from && !info.is_battle_skip_ing()) {
            ns_unit_obj::unit_obj_mgr::instance().event_attack_effect_show.raise(*in_shot.unit_from);
        }
        attack(in_shot);
        return;
    }

    // The cue callbacks keep a reference to this flight. The unique_ptr keeps its address stable
    // while items_ grows.
    flight& item = *items_.emplace_back(std::make_unique<flight>(in_shot));
    info.set_is_bullet_ing(true);
    info.action_start();
    ns_battle::action_cue cue{.effect = item.waits.ask(FLIGHT_TIME_LIMIT_SEC, [this, &item] { hit(item); }),
                              .end = item.waits.ask(FLIGHT_TIME_LIMIT_SEC, [this, &item] { land(item); })};
    event_make.raise(item.shot, cue);
    // With no taker for the end cue, finishing it here runs land(), which delivers the damage
    // through hit().
    if (!cue.end.taken()) cue.end.done();
}

void bullet_mgr::hit(flight& inout_flight) {
    // The flag is set before the attack, so an effect cue followed by the end cue hurts the target
    // once.
    if (!std::exchange(inout_flight.did_hurt, true)) attack(inout_flight.shot);
}

void bullet_mgr::land(flight& inout_flight) {
    hit(inout_flight);
    inout_flight.did_land = true;
    // With three shots in the air, the first two to land return here and the third ends the pause.
    if (!std::ranges::all_of(items_, &flight::did_land)) return;

    auto& info = ns_battle::battle_info_mgr::instance();
    info.set_is_bullet_ing(false);
    info.refresh_action_ing_end();
}

bool bullet_mgr::attack(const bullet_obj_data& in_shot) {
    constexpr float SHAKE_AMOUNT = 1;
    auto* target = in_shot.unit_target();
    // A target that died while the shot was on its way takes no damage, and the camera does not
    // shake.
    if (!target || target->is_dead()) return false;
    ns_unit::util_hurt::hurt(*target, in_shot);
    ns_camera::camera_shake_mgr::instance().shake_main(
        {.amount = SHAKE_AMOUNT,
         .time = in_shot.shake_time,
         .vibrato = ns_battle::battle_enum::HIT_SHAKE_VIBRATO});
    return true;
}

void bullet_mgr::update(float in_time_elapsed) {
    // By index, because a shot that runs into its time limit may cause another.
    for (size_t i = 0, count = items_.size(); i < count; ++i) items_[i]->waits.pass(in_time_elapsed);
    // land() only marks a flight, since it may be running from that flight's own waits.
    // Destruction is left to this point, after the loop.
    std::erase_if(items_, [](const auto& each) { return each->did_land; });
}

void bullet_mgr::reset() {
    for (const auto& each : items_) {
        // The flights stay in the list until the next update, so their cues are dropped, and the
        // mark below keeps them from holding up shots launched in between.
        each->waits.drop_all();
        each->did_land = true;
    }
    ns_timer::timer_helper::instance().remove_items(ns_timer::timer_enum::type::BULLET);
    ns_battle::battle_info_mgr::instance().set_is_bullet_ing(false);
    event_reset.raise();
}

// Scatters the impact around the hurt point but keeps it inside the target's rectangle: with a
// right edge at 2 and a hurt point at 1.9, an offset of 0.3 gives 2.2, which is clamped to 2.
vec2 bullet_mgr::make_dest_pos(const ns_unit::unit_target_data& in_target) {
    if (!in_target.is_valid()) return {};
    const area rect = in_target.rect();
    const auto scattered = [](float in_value, float in_min, float in_max) {
        return std::clamp(in_value + cosmetic_rng::random_float(-DEST_SCATTER, DEST_SCATTER), in_min, in_max);
    };
    return {scattered(in_target.hurt_pos.x, rect.x, rect.right()),
            scattered(in_target.hurt_pos.y, rect.y, rect.top())};
}

const bullet_data* bullet_mgr::get_data(bullet_enum::index in_index) {
    return local_data::instance().get_data_using_list_index(static_cast<int>(in_index));
}

const bullet_unit_data* bullet_mgr::get_bullet_unit_data(int in_position) {
    return local_bullet_unit_data::instance().get_data_using_list_index(in_position);
}

}  // namespace ns_bullet
