#pragma once
#include "game/battle/flow/action_cue.h"
#include "game/battle/flow/bullets/bullet_data.h"
#include "game/battle/flow/bullets/bullet_obj_data.h"

namespace ns_bullet {

// Delivers shots to the hurt pipeline: a direct hit after its launch delay, a projectile when the view says
// that it has arrived. While one is in flight, the battle's action pause holds. A projectile that no view
// takes hits at once.
class bullet_mgr : public manager<bullet_mgr> {
  public:
    static constexpr float FLIGHT_TIME_LIMIT_SEC = 2;  // how long a view may take to report back
    static constexpr float DEST_SCATTER = 0.3f;        // world units around the target's hurt point

    event<const bullet_obj_data&, ns_battle::action_cue> event_make;  // fly this projectile
    event<> event_reset;                                              // remove all projectiles

    bullet_mgr();
    ~bullet_mgr() override;

    bool make_bullet(bullet_obj_data in_shot, float in_delay_sec);
    bool attack(const bullet_obj_data& in_shot);  // false when the target is dead or gone
    void update(float in_time_elapsed);
    void reset();  // drops every pending and flying shot

    static vec2 make_dest_pos(const ns_unit::unit_target_data& in_target);
    static const bullet_data* get_data(bullet_enum::index in_index);
    static const bullet_unit_data* get_bullet_unit_data(int in_position);

  private:
    struct flight;

    void launch(const bullet_obj_data& in_shot);
    void hit(flight& inout_flight);
    void land(flight& inout_flight);

    std::vector<std::unique_ptr<flight>> items_;  // landed ones leave in update()
};

}  // namespace ns_bullet
