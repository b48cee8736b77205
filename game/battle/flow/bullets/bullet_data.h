#pragma once
#include "game/battle/flow/bullets/bullet_enum.h"
#include "game/save/tables/local_data_abstract.h"

// The two projectile tables. Both are looked up by row position.
namespace ns_bullet {

// A row of "bullet": how a projectile flies.
struct bullet_data {
    bullet_enum::index index = bullet_enum::index::NONE;
    float speed_offset = 0;  // added to DEFAULT_VEL
    bullet_enum::move_type move_type = bullet_enum::move_type::NONE;
    bullet_enum::shape shape = bullet_enum::shape::NONE;

    void fields(archive& a);
    std::string filename() const { return std::to_string(static_cast<int>(index)); }  // under prefab/bullet/
};

// A row of "bullet_unit": the projectiles that a unit fires, at most two.
struct bullet_unit_data {
    int index = -1;
    std::vector<bullet_enum::index> bullet_info_list;

    void fields(archive& a);
};

class local_data : public manager<local_data>, public local_json_data::local_data_abstract<bullet_data> {
  public:
    local_data() : local_data_abstract("bullet") {}
};

class local_bullet_unit_data : public manager<local_bullet_unit_data>,
                               public local_json_data::local_data_abstract<bullet_unit_data> {
  public:
    local_bullet_unit_data() : local_data_abstract("bullet_unit") {}
};

}  // namespace ns_bullet
