/*
 * Fire() starts a routine that waits for the hit times in turn and emits the particles of each hit
 * at one random place, followed by a camera shake.
 */
#include "game/ui/effects/PalmStrikeEffect.h"

#include "engine/base/rng.h"
#include "engine/motion/tween.h"
#include "engine/render/particles.h"
#include "engine/scene/binder.h"
#include "engine/scene/scenes.h"
#include "game/core/tag_enum.h"

REGISTER_COMPONENT(PalmStrikeEffect);

void PalmStrikeEffect::bind(binder& b) {
    b.part("palmFlash", palmFlash_);
    b.part("shockwave", shockwave_);
    b.part("streaks", streaks_);
    b.part("dust", dust_);
    b.value("hit_times", hit_times_);
    b.value("hit_scales", hit_scales_);
    b.value("scatter", scatter_);
    b.value("shake", shake_);
    b.action("Fire", &PalmStrikeEffect::Fire);
}

void PalmStrikeEffect::Fire() {
    // Ends a series still in progress, so that two never overlap.
    stop(striking_);
    striking_ = start(strike());
}

routine PalmStrikeEffect::strike() {
    float passed = 0;
    for (size_t i = 0; i < hit_times_.size(); ++i) {
        // Times count from the start, so the waits are differences: 0, 0.26 and 0.76 wait 0, 0.26
        // and 0.5 seconds.
        if (hit_times_[i] > passed) co_await seconds(hit_times_[i] - passed);
        passed = hit_times_[i];
        EmitHit(i < hit_scales_.size() ? hit_scales_[i] : 1);
    }
}

void PalmStrikeEffect::EmitHit(float in_scale) {
    vec2 place{cosmetic_rng::random_float(-scatter_.x, scatter_.x),
               cosmetic_rng::random_float(-scatter_.y, scatter_.y)};
    for (auto& [each, count] : {std::pair{palmFlash_, 1}, {shockwave_, 1}, {streaks_, 24}, {dust_, 16}}) {
        if (!each) continue;
        // The scaled diameter is set just for this emission and then put back, so scales don't
        // multiply from hit to hit.
        vec2 usual = each->what().diameter;
        each->set_diameter(usual * in_scale);
        each->emit(count, place);
        each->set_diameter(usual);
    }
    tween::shake(scenes::find_by_tag(tag_enum::CAMERA_PARENT_SHAKE), shake_ * in_scale, 0.19f);
}
