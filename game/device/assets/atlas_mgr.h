#pragma once
#include <set>
#include <string_view>

#include "game/core/manager.h"
#include "game/device/assets/atlas_enum.h"

struct sprite;

namespace ns_atlas {

// Sprites by the names used in tables. The boot loads every atlas, so that no screen waits for one; until
// then its sprites are null.
//
//     picture_->set_sprite(atlas_mgr::instance().get_sprite(atlas_enum::type::EQUIPMENT, row->pic));
class atlas_mgr : public manager<atlas_mgr> {
  public:
    bool load(atlas_enum::type in_type);  // false if it is missing; can be retried
    bool is_loaded(atlas_enum::type in_type) const { return loaded_.contains(in_type); }
    const sprite* get_sprite(atlas_enum::type in_type, std::string_view in_name) const;

  private:
    std::set<atlas_enum::type> loaded_;
};

}  // namespace ns_atlas
