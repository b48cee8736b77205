#include "game/battle/flow/screens/bullets/bullet_abstract.h"

#include "engine/scene/node.h"
#include "game/battle/flow/bullets/bullet_mgr.h"
#include "game/battle/units/unit.h"
#include "game/device/sound/sound_helper.h"

namespace ns_bullet {

void bullet_abstract::init() { scale_default_ = body().scale().x; }

bool bullet_abstract::launch(const bullet_obj_data& in_shot, const bullet_data& in_row,
                             ns_battle::action_cue in_cue) {
    // The view is first-person: a shot into the room shrinks, and one at the party grows towards the viewer.
    constexpr float SCALE_AWAY = 0.5f, SCALE_TOWARDS = 5;
    constexpr vec2 STEP_TOWARDS{0, -1};
    const auto* target = in_shot.unit_target();
    const bool flies_away = in_shot.is_equipment_obj || (target && target->is_monster());
    flight_ = {
        .from = in_shot.start_pos,
        .to = flies_away ? bullet_mgr::make_dest_pos(in_shot.target_data) : in_shot.start_pos + STEP_TOWARDS,
        .speed = bullet_enum::DEFAULT_VEL + in_row.speed_offset,
        .scale_start = in_shot.start_scale,
        .scale_end = flies_away ? SCALE_AWAY : SCALE_TOWARDS};
    cue_ = in_cue;
    damage_type_ = in_shot.damage_type;
    did_hurt_ = false;

    body().set_world_position(flight_.from);
    body().set_scale(flight_.scale_start * scale_default_);
    if (!do_start(in_shot, in_row)) return false;
    body().set_active(true);
    return true;
}

void bullet_abstract::do_hurt() {
    if (std::exchange(did_hurt_, true)) return;
    ns_sound::sound_helper::instance().play_effect_hurt(damage_type_);
    cue_.effect.done();
}

void bullet_abstract::complete() {
    do_hurt();
    auto end = cue_.end;  // once hidden, this object may be reused for the next shot
    body().set_active(false);
    end.done();
}

}  // namespace ns_bullet
