#pragma once
#include "game/meta/collections/cosmetics/cosmetic_mgr.h"
#include "game/meta/collections/cosmetics/cosmetic_store.h"
#include "game/ui/popups/popup_enum.h"

namespace lib_network {
class response;
}

namespace ns_profile {

struct profile_user_data;

struct profile_enum {
    enum class type : int { PIC, FRAME };
};

class local_data : public manager<local_data>, public ns_cosmetic::cosmetic_table {
  public:
    local_data() : local_data_abstract("profile") {}
};

// Profile pictures, and the way into the profile screens.
class profile_mgr : public manager<profile_mgr>, public ns_cosmetic::cosmetic_mgr {
  public:
    std::string str_type() const override;
    ns_cosmetic::cosmetic_store& my_store() const override;

    // The player's own uid opens the team info. Another's opens nothing, since no request fetches their card.
    bool show_profile_popup(std::string_view in_uid);
    bool show_profile_popup(const profile_user_data& in_card, ns_popup::popup_enum::layer in_layer);
    bool show_pic_select();

  private:
    const ns_cosmetic::cosmetic_table& table() const override { return local_data::instance(); }
    std::string sprite_name(int in_index) const override { return std::to_string(in_index); }
};

// One team's profile pictures.
class profile_info_mgr : public ns_cosmetic::profile_store {
  public:
    static profile_info_mgr* get_info_mgr(team_type in_team);  // null for any but the two teams
    static int get_equip_index(team_type in_team);             // -1 without a store
    static int get_have_count(team_type in_team);

  private:
    ns_cosmetic::cosmetic_mgr& kind() const override { return profile_mgr::instance(); }
    void on_equip_change() override;
};

class profile_info_mgr_my : public ns_save_data::store_of_team<profile_info_mgr_my, profile_info_mgr,
                                                               ns_team::team_enum::team_type::MY_TEAM> {};
class profile_info_mgr_enemy : public ns_save_data::store_of_team<profile_info_mgr_enemy, profile_info_mgr,
                                                                  ns_team::team_enum::team_type::ENEMY_TEAM> {
};

// The profile's server operations. A change of the own picture needs no request: it reaches the server with
// the save copies.
namespace profile_connect_mgr {
bool user_profile_set();
bool load_user_data(std::string_view in_uid);
void onLoadUserDataAns(const lib_network::response& in_response);  // shows the card, or an error
}  // namespace profile_connect_mgr

}  // namespace ns_profile

namespace ns_profile_frame {

class local_data : public manager<local_data>, public ns_cosmetic::cosmetic_table {
  public:
    local_data() : local_data_abstract("profile_frame") {}
};

// The frames around profile pictures.
class profile_frame_mgr : public manager<profile_frame_mgr>, public ns_cosmetic::cosmetic_mgr {
  public:
    std::string str_type() const override;
    ns_cosmetic::cosmetic_store& my_store() const override;

  private:
    const ns_cosmetic::cosmetic_table& table() const override { return local_data::instance(); }
    std::string sprite_name(int in_index) const override { return "frame_" + std::to_string(in_index); }
};

// One team's profile frames.
class profile_frame_info_mgr : public ns_cosmetic::profile_store {
  public:
    static profile_frame_info_mgr* get_info_mgr(team_type in_team);  // null for any but the two teams
    static int get_equip_index(team_type in_team);                   // -1 without a store
    static int get_have_count(team_type in_team);

  private:
    ns_cosmetic::cosmetic_mgr& kind() const override { return profile_frame_mgr::instance(); }
};

class profile_frame_info_mgr_my
    : public ns_save_data::store_of_team<profile_frame_info_mgr_my, profile_frame_info_mgr,
                                         ns_team::team_enum::team_type::MY_TEAM> {};
class profile_frame_info_mgr_enemy
    : public ns_save_data::store_of_team<profile_frame_info_mgr_enemy, profile_frame_info_mgr,
                                         ns_team::team_enum::team_type::ENEMY_TEAM> {};

}  // namespace ns_profile_frame
