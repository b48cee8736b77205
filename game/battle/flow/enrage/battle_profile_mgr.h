#pragma once
#include "game/app/scenes/scene_enum.h"
#include "game/battle/flow/enrage/enrage_exhaust_profile_data.h"

namespace ns_unit {
class unit;
}

namespace ns_battle {

// Picks the enrage and exhaustion profile of a battle from the scene and the enemy.
class battle_profile_mgr : public manager<battle_profile_mgr> {
  public:
    static constexpr std::string_view CLASS_CATEGORY_CHAPTER_BOSS = "chapter_boss";

    bool resolve();  // false when the battle has no profile
    bool resolve(battle_enum::content_type in_content, battle_enum::battle_type in_battle_type);
    const enrage_exhaust_profile_data* current() const { return current_; }
    void reset() { current_ = nullptr; }

    static battle_enum::content_type current_content();
    static battle_enum::content_type convert_content(ns_scene::scene_enum::type in_scene_type);
    static battle_enum::battle_type make_battle_type(battle_enum::content_type in_content);
    static bool is_enemy_chapter_boss();
    static bool is_chapter_boss_unit(const ns_unit::unit& in_unit);

  private:
    const enrage_exhaust_profile_data* current_ = nullptr;
};

}  // namespace ns_battle
