#pragma once
#include "game/core/manager.h"

struct sprite;

// Profile pictures and frames, and which of them the player owns.
// to be built with game/meta/collections
namespace ns_profile {

class profile_mgr : public manager<profile_mgr> {
  public:
    const sprite* get_pic(int /*in_index*/) const { return nullptr; }
};

class profile_info_mgr_my : public manager<profile_info_mgr_my> {
  public:
    bool add_item(int /*in_index*/, bool /*in_is_init*/, bool /*in_is_mission_add*/) { return false; }
    bool is_exist(int /*in_index*/) const { return false; }
};

}  // namespace ns_profile

namespace ns_profile_frame {

class profile_frame_mgr : public manager<profile_frame_mgr> {
  public:
    const sprite* get_pic(int /*in_index*/) const { return nullptr; }
};

class profile_frame_info_mgr_my : public manager<profile_frame_info_mgr_my> {
  public:
    bool add_item(int /*in_index*/, bool /*in_is_init*/, bool /*in_is_mission_add*/) { return false; }
    bool is_exist(int /*in_index*/) const { return false; }
};

}  // namespace ns_profile_frame
