#pragma once
#include "game/app/scenes/scene_enum.h"
#include "game/meta/soldiers/party/party_info.h"
#include "game/save/team_saved.h"

namespace ns_party {

// One team's lineups, by preset. Operations without a preset use that of the current battle scene, which
// outside battles is the stage run. Screens edit through party_mgr.
class party_info_mgr : public ns_save_data::team_saved<party_info_mgr> {
  public:
    using scene_index = ns_scene::scene_enum::index;

    struct saved_data {
        data_struct<int, party_info> items;
        void fields(archive& a);
    };
    void init() override;
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    static party_info_mgr* get_info_mgr(team_type in_team);  // null for any but the two teams
    static const party_info* get_item(team_type in_team);    // party_info_current() of that team
    static const party_info* get_item(team_type in_team, int in_preset);
    static const party_info* get_item(team_type in_team, scene_index in_scene);
    static bool is_equipped(team_type in_team, int in_soldier);
    static bool is_equipped(team_type in_team, int in_preset, int in_soldier);
    static int get_soldier_index(team_type in_team, int in_slot);

    int current_preset() const;
    const std::vector<int>& index_list() const { return data_.items.index_list(); }
    bool is_exist(int in_preset) const { return get_item(in_preset); }
    const party_info* get_item(int in_preset) const;
    const party_info* get_item(scene_index in_scene) const;
    const party_info* get_item() const { return get_item(current_preset()); }
    const party_info* party_info_current() const;  // unlike get_item(), the stage lineup in the intro scenes

    bool is_equipped(int in_preset, int in_soldier) const { return get_slot(in_preset, in_soldier) >= 0; }
    bool is_equipped(int in_soldier) const { return is_equipped(current_preset(), in_soldier); }
    int get_soldier_index(int in_preset, int in_slot) const;
    int get_soldier_index(int in_slot) const { return get_soldier_index(current_preset(), in_slot); }
    int get_slot(int in_preset, int in_soldier) const;
    int get_slot(int in_soldier) const { return get_slot(current_preset(), in_soldier); }
    int get_slot_empty(int in_preset) const;
    int get_slot_empty() const { return get_slot_empty(current_preset()); }
    int get_party_count(int in_preset) const;
    int get_party_count() const { return get_party_count(current_preset()); }
    bool is_party_empty(int in_preset) const { return get_party_count(in_preset) < 1; }
    bool is_party_empty() const { return get_party_count() < 1; }

    bool is_enable_equip(int in_soldier) const;                   // -1, or a soldier that this team owns
    bool equip_set(int in_preset, int in_slot, int in_soldier);   // -1 empties the slot
    bool set_lineup(int in_preset, const party_info& in_lineup);  // all slots at once, unchecked
    bool check_exception();  // takes out soldiers that the team doesn't own; true if there were any

  private:
    void add_missing_presets();
    void after_change();

    saved_data data_;
};

class party_info_mgr_my : public ns_save_data::store_of_team<party_info_mgr_my, party_info_mgr,
                                                             ns_team::team_enum::team_type::MY_TEAM> {};
class party_info_mgr_enemy : public ns_save_data::store_of_team<party_info_mgr_enemy, party_info_mgr,
                                                                ns_team::team_enum::team_type::ENEMY_TEAM> {};

}  // namespace ns_party
