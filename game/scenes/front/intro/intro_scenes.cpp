// The two intro scenes. Only their scene files name them.
#include "engine/scene/component_kind.h"
#include "game/app/scenes/scene_index.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/device/ab_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/scenes/front/intro/scene_intro_abstract.h"
#include "game/tutorial/tutorial_mgr.h"

namespace ns_scene_intro {

// Tavi and Aldo meet three monsters, and the backpack shows what it can do.
class scene_intro : public scene_intro_abstract {
  public:
    // Once this much unpaused fighting has passed, the scene goes on even with monsters still
    // alive.
    static constexpr float BATTLE_DURATION_LIMIT = 30;  // seconds

    // make_equipment looks up both pieces with the same generation and tier, here 0, and adds them
    // with compose_lv 0.
    scene_intro()
        : scene_intro_abstract({.scene = ns_scene::scene_enum::index::INTRO,
                                .background = ns_bg::bg_enum::index::INTRO,
                                .opening = ns_tutorial::tutorial_enum::index::INTRO_START,
                                .fight_step = ns_log::ftue_enum::step::INTRO_FIGHT,
                                .generation = 0,
                                .tier = 0,
                                .compose_lv = 0,
                                .pieces = PIECES}) {}

    // The READY state sends "intro_start" only where this is true. With the intro battle enabled,
    // that scene answers true and this one false, so only one of the two sends it.
    bool is_first_of_intro() const override { return !ns_ab::ab_mgr::is_intro_battle_enable(); }

    void refresh_sound() override {
        using enum ns_sound::sound_enum::bgm_group;
        const bool is_fighting = ns_battle::battle_info_mgr::instance().is_battle_ing();
        // Requests that come before the controller exists are dropped; the BATTLE state raises
        // event_bgm_set once the fight has begun, when the choice can change.
        if (controller_) ns_sound::sound_helper::instance().play_bgm(is_fighting ? BATTLE : INTRO);
    }

    // Runs on each unpaused frame of the BATTLE state, which stays current after the fight is
    // decided.
    void update_fight(float in_time_elapsed) override {
        time_ += in_time_elapsed;
        const bool is_won = ns_battle::battle_mgr::instance().team_enemy()->get_alive_unit_count() == 0;
        // The exchange is reached only when the fight is over, because the && before it
        // short-circuits. It returns false the first time and true from then on, so the ending
        // starts once. With monsters alive at 29.9 seconds the method returns, and at 30 it goes
        // on.
        if ((!is_won && time_ < BATTLE_DURATION_LIMIT) || std::exchange(did_next_, true)) return;
        // If the closing tutorial won't start, nothing else here would lead out of the scene, so
        // the lobby is opened directly.
        if (!ns_tutorial::tutorial_mgr::instance().start(ns_tutorial::tutorial_enum::index::INTRO_END, true))
            ns_battle::battle_mgr::instance().go_lobby();
    }

  private:
    using item = ns_equipment::equipment_enum::type;
    // Positions are offsets from the grid's row_base and col_base, so the pieces follow if the
    // base moves.
    static constexpr intro_piece PIECES[] = {{item::SWORD, 0, 0}, {item::SHIELD, 0, 1}};

    float time_ = 0;
    bool did_next_ = false;
};
REGISTER_COMPONENT(ns_scene_intro::scene_intro);

}  // namespace ns_scene_intro

namespace ns_scene_intro_battle {

// The Wardens' lost fight against Lord Gloam, in one A/B arm. No hit takes HP; the tutorials decide it.
class scene_intro_battle : public ns_scene_intro::scene_intro_abstract {
  public:
    // Differs from the other intro in its data: the pieces come from generation 1 and tier 3 with
    // compose_lv 2. The scene index matters too, since intro_brain compares it with INTRO_BATTLE
    // to decide whether the fight counts as battle mode.
    scene_intro_battle()
        : scene_intro_abstract({.scene = ns_scene::scene_enum::index::INTRO_BATTLE,
                                .background = ns_bg::bg_enum::index::INTRO_BATTLE,
                                .opening = ns_tutorial::tutorial_enum::index::INTRO_BATTLE_START,
                                .fight_step = ns_log::ftue_enum::step::INTRO_BATTLE_FIGHT,
                                .generation = 1,
                                .tier = 3,
                                .compose_lv = 2,
                                .pieces = PIECES}) {}

    bool is_first_of_intro() const override { return true; }

    // Needs no look at the battle's state, as the same music plays before and during the fight.
    void refresh_sound() override {
        if (controller_)
            ns_sound::sound_helper::instance().play_bgm(ns_sound::sound_enum::bgm_group::CHAPTER_BOSS);
    }

  private:
    using item = ns_equipment::equipment_enum::type;
    // Only the wand sets a fourth value; the others leave that field at its default. Each piece
    // needs a data row for generation 1 and tier 3 and a valid slot, or make_equipment leaves it
    // out.
    static constexpr ns_scene_intro::intro_piece PIECES[] = {
        {item::SWORD_SHORT, 0, 0}, {item::AXE, 0, 1},   {item::SWORD, 0, 2}, {item::BOW, 0, 3},
        {item::WAND, 2, 0, 1},     {item::STAFF, 0, 4}, {item::SWORD, 0, 5}, {item::BOW, 0, 6}};
};
REGISTER_COMPONENT(ns_scene_intro_battle::scene_intro_battle);

}  // namespace ns_scene_intro_battle
