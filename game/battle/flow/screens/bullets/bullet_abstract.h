#pragma once
#include "engine/scene/component.h"
#include "game/battle/flow/action_cue.h"
#include "game/battle/flow/bullets/bullet_data.h"
#include "game/battle/flow/bullets/bullet_obj_data.h"

namespace ns_bullet {

// A projectile on screen, the root of a template in prefab/bullet/. It reports its hit and its end through
// the shot's cue, and hides itself when it is done.
class bullet_abstract : public component {
  public:
    void init() override;

    // Shows it and starts the flight. False when its template lacks what the flight needs.
    bool launch(const bullet_obj_data& in_shot, const bullet_data& in_row, ns_battle::action_cue in_cue);

  protected:
    struct flight {
        vec2 from, to;          // world
        float speed = 0;        // world units a second
        float scale_start = 1;  // both are factors on the resting scale
        float scale_end = 1;
    };

    virtual bool do_start(const bullet_obj_data& in_shot, const bullet_data& in_row) = 0;
    void do_hurt();  // once per shot
    void complete();

    flight flight_;
    float scale_default_ = 1;  // of the template's root

  private:
    ns_battle::action_cue cue_;
    ns_unit::unit_enum::damage_type damage_type_{};
    bool did_hurt_ = false;
};

}  // namespace ns_bullet
