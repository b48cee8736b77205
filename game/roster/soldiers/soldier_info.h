#pragma once
#include <optional>
#include <span>

#include "game/app/scenes/scene_enum.h"
#include "game/battle/abilities/ability_container.h"
#include "game/battle/units/stats/unit_play_stat.h"
#include "game/battle/units/stats/unit_stat.h"
#include "game/battle/units/unit_enum.h"
#include "game/roster/soldiers/soldier_data_ability.h"
#include "game/roster/soldiers/soldier_enum.h"

namespace ns_unit::soldier {

struct soldier_data;

// What a team holds of one soldier: its growth, its pieces, its computed stats, and what it carries from one
// battle of a stage run to the next. A record without a level holds only pieces, and is not "alive" (owned).
// The setters do not save; the store and the growth actions do.
class soldier_info {
  public:
    using team_type = ns_team::team_enum::team_type;
    using scene_index = ns_scene::scene_enum::index;

    soldier_info() = default;
    soldier_info(int in_soldier_index, team_type in_team);
    void fields(archive& a);
    // The store's key and team hold over the saved ones: an opponent saved the record as his own.
    void set_after_load(int in_soldier_index, team_type in_team);
    bool check_exception();  // repairs what older saves lack; true when it changed something

    int soldier_index() const { return soldier_index_; }
    team_type team() const { return team_; }
    const ns_unit::soldier::soldier_data* soldier_data() const;  // null for an unknown soldier
    std::string name() const;
    soldier_enum::grade grade() const;
    unit_enum::faction faction() const;
    unit_enum::role role() const;
    bool is_valid() const;  // its row exists and is enabled
    bool is_alive() const { return lv_ >= soldier_enum::LV_MIN && is_valid(); }

    // ---- growth. Setters ignore values below their minimum.
    int lv_base() const { return std::max(lv_, 0); }
    int lv() const;  // with team-wide level bonuses, up to the maximum; 0 while locked
    static int lv_max();
    bool is_lv_max() const { return lv_max() >= 1 && lv() >= lv_max(); }
    int transcendence() const { return transcendence_; }
    bool is_transcendence_max() const { return transcendence_ >= soldier_enum::TRANSCENDENCE_LV_MAX; }
    int awakening() const { return std::max(awakening_, 0); }
    int awakening_max() const;  // -1 below grade S
    bool is_awakening_max() const { return awakening() >= awakening_max(); }
    int transcendence_and_awakening() const;
    int count() const { return count_; }  // pieces
    void set_lv(int in_lv);
    void set_transcendence(int in_transcendence);
    void set_awakening(int in_awakening);
    void set_count(int in_count);

    // ---- skill and abilities at the current transcendence
    std::optional<ns_unit::soldier::soldier_data_skill> soldier_data_skill() const;
    std::vector<soldier_data_ability> ability_list_passive() const;
    std::vector<soldier_data_ability> ability_list_have() const;
    std::optional<ns_ability::ability_stat_data> ability_data_awakening() const;

    // ---- stats, as of the last refresh. Unless forced, a refresh computes once per battle scene.
    bool refresh_stat(bool in_is_force);
    bool refresh_stat(bool in_is_force, scene_index in_scene, int in_unit_id = -1);
    void reset_did_refresh_stat() { refresh_stat_scene_index_ = ns_scene::scene_enum::NONE; }
    const unit_stat& stat() const { return stat_; }
    const ns_ability::ability_container& ability_container() const { return ability_container_; }
    BBNumber attack() const { return stat_.attack(); }
    BBNumber hp() const { return stat_.hp(); }
    BBNumber attack_speed() const { return stat_.attack_speed(); }
    BBNumber power() const;

    // ---- run backup: null and empty outside the stage-run scene
    const unit_play_stat* play_stat_backup() const;
    std::span<const ns_ability::ability_stat_data> ability_list_backup() const;
    void make_play_stat_backup(const unit_play_stat& in_play_stat);
    void set_play_stat_dead() { play_stat_backup_.emplace(); }
    bool add_ability_backup(const ns_ability::ability_stat_data& in_ability);  // for the rest of the run
    void reset_backup();

  private:
    int soldier_index_ = -1;
    team_type team_ = team_type::NONE;
    int lv_ = -1;
    int transcendence_ = -1;
    int awakening_ = -1;
    int count_ = 0;
    std::optional<unit_play_stat> play_stat_backup_;
    std::optional<std::vector<ns_ability::ability_stat_data>> ability_list_backup_;

    unit_stat stat_;
    ns_ability::ability_container ability_container_;
    scene_index refresh_stat_scene_index_ = ns_scene::scene_enum::NONE;
};

}  // namespace ns_unit::soldier
