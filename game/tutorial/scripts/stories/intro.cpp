// The seven sequences from the Wardens' lost battle to the first sight of the lobby.
#include "game/app/game_event_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/util_team_enemy.h"
#include "game/battle/flow/teams/util_team_my.h"
#include "game/battle/scene_objects/backgrounds/bg_item.h"
#include "game/battle/scene_objects/backgrounds/bg_mgr.h"
#include "game/battle/units/unit.h"
#include "game/device/ab_mgr.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/tutorial/scripts/tuto_story.h"
#include "game/tutorial/scripts/tuto_type_factory.h"

namespace ns_tutorial {

using namespace cast;
using namespace util_common;

namespace {

constexpr speaker LEGEND_1 = soldier(tutorial_enum::SOLDIER_INDEX_INTRO_BATTLE_SLOT_0, BTM_LEFT);
constexpr speaker LEGEND_2 = soldier(tutorial_enum::SOLDIER_INDEX_INTRO_BATTLE_SLOT_1, BTM_LEFT);
constexpr speaker LEGEND_3 = soldier(tutorial_enum::SOLDIER_INDEX_INTRO_BATTLE_SLOT_2, BTM_RIGHT);
constexpr speaker LEGEND_4 = soldier(tutorial_enum::SOLDIER_INDEX_INTRO_BATTLE_SLOT_3, BTM_LEFT);

// The six sequences before the lobby. Skipping one skips the whole intro.
class tuto_intro : public tuto_story {
  public:
    // The base call comes first, so the sequence is recorded whether it was skipped or not, before
    // either path can change the scene. Subclasses vary only go_on(), which a skip never reaches.
    void end(bool in_is_skip) final {
        tuto_story::end(in_is_skip);
        if (in_is_skip)
            tutorial_mgr::instance().next_scene_after_intro_end(true);
        else
            go_on();
    }

  protected:
    using team_type = ns_team::team_enum::team_type;

    explicit tuto_intro(index in_index) : tuto_story(in_index, record::AT_END) {}

    // Puts back what the steps hid. An override that leaves the scene, as in tuto_intro_battle_end
    // and tuto_intro_end, doesn't call this one.
    virtual void go_on() {  // after an end that was not skipped
        show_hud();
        show_party();
    }

    static void reset_scene() {
        ns_battle::battle_mgr::instance().reset_state_units(team_type::NONE);
        ns_bg::bg_mgr::instance().event_reset.raise();
    }
    static pooled_vector<ns_unit::unit*> living_party() {
        return ns_team::util_team_my::instance().get_unit_list();
    }
    // The loss is a share of what hp() returns at that moment, not a fixed amount: with 1000 and a
    // share of 0.8, sub_hp gets 800.
    static void hurt_party(double in_share_of_hp) {
        for (ns_unit::unit* each : living_party()) each->sub_hp(each->hp() * BBNumber(in_share_of_hp), false);
    }
};

class tuto_intro_battle_start : public tuto_intro {
  public:
    explicit tuto_intro_battle_start(index in_index) : tuto_intro(in_index) {
        add_step([this] {
            // Full alpha with no fade time, so the screen is black before the units and the
            // background are reset. The first line keeps the mask at 1, and the second line uses
            // the default alpha of 0, which uncovers the battle.
            set_mask_all_area(1, 0);
            reset_scene();
            hide_backpack();
            tutorial_mgr::instance().set_boss_phase(1);
            tutorial_mgr::instance().reset_intro_battle_ally_attack_count();
            return next_step();
        });
        add_line("TUTO_INTRO_BATTLE_1", {.mask_alpha = 1});
        add_line("TUTO_INTRO_BATTLE_2", {});
        add_dialogue("TUTO_INTRO_BATTLE_TALK_", 1, {KALLIOS, LEGEND_1, LEGEND_3, LEGEND_2, KALLIOS});
    }

  private:
    // The boss gauge is requested before the HUD comes back. A skip leaves for the next scene
    // without it.
    void go_on() override {
        ns_battle::battle_event_mgr::instance().event_boss_hp_gauge_make.raise();
        tuto_intro::go_on();
    }
};

class tuto_intro_battle_ing : public tuto_intro {
  public:
    explicit tuto_intro_battle_ing(index in_index) : tuto_intro(in_index) {
        add_pause(0.5f, [] {
            tutorial_mgr::instance().set_boss_phase(2);
            // Without a boss only the zoom and the phase event are left out. The phase number is
            // still set and the party is still hurt.
            if (auto* boss = ns_team::util_team_enemy::instance().get_boss()) {
                zoom_in_boss(boss);
                ns_battle::battle_event_mgr::instance().event_boss_phase_change.raise(*boss);
            }
            hurt_party(0.5);
            hide_hud();
            hide_backpack(change::IMMEDIATE);
        });
        add_talk(KALLIOS, "TUTO_BOSS_KALLIOS_ING_1");
        add_talk(LEGEND_4, "TUTO_INTRO_BATTLE_ING_1_TALK_1");
    }

  private:
    // Undoes the zoom of the first step, then lets the base show the HUD and the party again.
    void go_on() override {
        zoom_out_boss();
        shake_boss_idle(2);
        tuto_intro::go_on();
    }
};

class tuto_intro_battle_ing_2 : public tuto_intro {
  public:
    // Has no go_on() of its own, so the base brings back the HUD that the pause hides.
    explicit tuto_intro_battle_ing_2(index in_index) : tuto_intro(in_index) {
        add_pause(1, [] {
            hurt_party(0.8);
            hide_hud();
            hide_backpack();
        });
        add_dialogue("TUTO_INTRO_BATTLE_ING_2_TALK_", 1, {LEGEND_1, LEGEND_3, LEGEND_4});
    }
};

// The party falls in two stages: the first pause spares one unit so that LEGEND_1 can still speak,
// and the second spares nobody. Then the screen goes black and the story moves to the intro scene.
class tuto_intro_battle_end : public tuto_intro {
  public:
    explicit tuto_intro_battle_end(index in_index) : tuto_intro(in_index) {
        add_pause(1, [] {
            defeat_party(1);
            // This runs after defeat_party() and asks for the list again, so it works on the units
            // that the list holds by then.
            hurt_party(0.5);
            hide_hud();
            hide_backpack();
        });
        add_dialogue("TUTO_INTRO_BATTLE_END_TALK_", 1, {KALLIOS, KALLIOS, LEGEND_1});
        add_pause(1, [] { defeat_party(0); });
        add_line("TUTO_INTRO_BATTLE_END_1", {});
        add_fade_out();
        // By now the screen is faded out. The black mask must be in place at once, before
        // fade_in() lifts that fade, or the battlefield would show again behind the text.
        add_line("TUTO_INTRO_BATTLE_END_2", {.mask_alpha = 1}, [this] {
            set_mask_all_area(1, 0);
            fade_in(FADE_DURATION);
        });
        // Fades out again because the line before it lifted the first fade. The delay equals the
        // fade time, so the screen is dark before the sequence moves on.
        add_step([this] {
            fade_out(FADE_FINAL_SEC);
            return next_step(FADE_FINAL_SEC);
        });
    }

  private:
    static constexpr float FADE_FINAL_SEC = 0.1f;

    // Spares the first in_count_spared units in list order. The list is fetched once, before the
    // first dead() call, so the indices hold through the loop. A party no larger than the count
    // loses nobody.
    static void defeat_party(size_t in_count_spared) {
        const auto party = living_party();
        for (size_t i = in_count_spared; i < party.size(); ++i) party[i]->dead({.is_direct = true});
    }

    // Doesn't call the base, since the scene is left with its HUD hidden. The log step is written
    // before the scene change, and only when the battle wasn't skipped.
    void go_on() override {
        ns_log::ftue_log_mgr::instance().step(ns_log::ftue_enum::step::INTRO_BATTLE_DONE);
        ns_scene::scene_mgr::instance().change_scene(ns_scene::scene_enum::index::INTRO,
                                                     {.shows_gauge = false});
    }
};

class tuto_intro_start : public tuto_intro {
  public:
    explicit tuto_intro_start(index in_index) : tuto_intro(in_index) {
        // A changed copy of the constant. add_talk() copies it into its step, so it may go out of
        // scope when the constructor returns.
        speaker tavi_on_stage = TAVI;  // he stands in the background, so the box shows no figure
        tavi_on_stage.is_unit_visible = false;

        add_pause(tutorial_mgr::NEXT_STEP_DELAY_SEC, [] {
            hide_units(team_type::ENEMY_TEAM);
            reset_scene();
            hide_hud(change::IMMEDIATE);
            hide_backpack(change::IMMEDIATE);
            hide_cards();
        });
        // The key is chosen once, when the script is built, not when the step is shown.
        add_line_without_cards(
            ns_ab::ab_mgr::is_intro_battle_enable() ? "TUTO_INTRO_WRITE_1" : "TUTO_INTRO_WRITE_1_SHORT", {});
        add_talk(tavi_on_stage, "TUTO_INTRO_TALK_1", [] {
            show_hud();
            send(command::HERO_VISIBLE, {true});
            send(command::HERO_TALK_VISIBLE, {true});
        });
        add_talk(tavi_on_stage, "TUTO_INTRO_TALK_2");
        // The hero leaves the background in two steps: his talk state is switched off here and he
        // is hidden at the next line. That line uses the plain TAVI, so his figure then appears in
        // the box instead.
        add_talk(KARIN, "TUTO_INTRO_TALK_3", [] { send(command::HERO_TALK_VISIBLE, {false}); });
        add_talk(TAVI, "TUTO_INTRO_TALK_4", [] { send(command::HERO_VISIBLE, {false}); });
        add_pause(1, [] {
            ns_sound::sound_helper::instance().play_bgm(ns_sound::sound_enum::bgm_group::BATTLE);
            send(command::MONSTER_SHOW);
        });
        add_talk(KARIN, "TUTO_INTRO_TALK_5");
    }
};

// Shows two backgrounds in one sequence. The boss view is requested in the first step and swapped
// in between the fade out and the fade in, so the player doesn't see the change.
class tuto_intro_end : public tuto_intro {
  public:
    explicit tuto_intro_end(index in_index) : tuto_intro(in_index) {
        add_pause(0.3f, [this] {
            hide_hud(change::IMMEDIATE);
            game_event_mgr::instance().event_menu_visible.raise(false, false);
            hide_backpack();
            hide_units(team_type::ENEMY_TEAM);
            load_bg(*this, ns_bg::bg_enum::index::STAGE_CH_1_BOSS_OVERVIEW, bg_boss_);
            ns_sound::sound_helper::instance().play_bgm(ns_sound::sound_enum::bgm_group::INTRO);
        });
        add_dialogue("TUTO_INTRO_2_TALK_", 1, {KARIN, TAVI, TAVI, KARIN});
        add_fade_out();
        add_pause(0.3f, [this] { swap_bg(bg_boss_); });
        add_fade_in();
        // Continues the numbering of the dialogue above, which used 1 to 4. The voice folder lets
        // a line without a speaker box be spoken in the voice of KALLIOS.
        add_line_without_cards(
            "TUTO_INTRO_2_TALK_5",
            {.talk_dir = TOP, .voice_folder = ns_sound::sound_enum::VOICE_FOLDER_STORY_KALLIOS});
        // Nothing in this script fades back in, so the screen is still dark when go_on() asks for
        // the next scene.
        add_fade_out();
    }

  private:
    void go_on() override { tutorial_mgr::instance().next_scene_after_intro_end(false); }

    // Kept in the script because one step loads it and a later step swaps it in.
    ref<ns_bg::bg_item> bg_boss_;
};

// Derives from tuto_story directly, so neither a skip nor a normal end starts a scene change as in
// tuto_intro.
class tuto_intro_title : public tuto_story {
  public:
    // With AT_START the base constructor records the sequence, so merely building this script
    // marks it as seen.
    explicit tuto_intro_title(index in_index) : tuto_story(in_index, record::AT_START) {
        add_pause(0.3f, [] {
            send(command::UI_VISIBLE, {false});
            send(command::LOGO_VISIBLE, {true});
        });
        add_dialogue("TUTO_INTRO_LOBBY_TALK_", 1, {TAVI, KARIN});
        add_pause(1, [] { send(command::LOGO_VISIBLE, {false}); });
        add_pause(0.5f, [] { send(command::UI_VISIBLE, {true}); });
    }

    // Skips the base call because the record was already made at the start. The UI and logo
    // commands repeat the last two steps, since a skip can come before them and would leave the
    // logo up and the UI hidden.
    void end(bool) override {
        tutorial_mgr::instance().save_intro();
        send(command::UI_VISIBLE, {true});
        send(command::LOGO_VISIBLE, {false});
    }
};

}  // namespace

// Runs while the program's static data is set up. The order of these lines doesn't set the order
// of play, as each script is stored under its own index.
REGISTER_TUTORIAL(INTRO_BATTLE_START, tuto_intro_battle_start);
REGISTER_TUTORIAL(INTRO_BATTLE_ING, tuto_intro_battle_ing);
REGISTER_TUTORIAL(INTRO_BATTLE_ING_2, tuto_intro_battle_ing_2);
REGISTER_TUTORIAL(INTRO_BATTLE_END, tuto_intro_battle_end);
REGISTER_TUTORIAL(INTRO_START, tuto_intro_start);
REGISTER_TUTORIAL(INTRO_END, tuto_intro_end);
REGISTER_TUTORIAL(INTRO_TITLE, tuto_intro_title);

}  // namespace ns_tutorial
