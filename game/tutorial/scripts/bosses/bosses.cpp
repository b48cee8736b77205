// The twelve boss scenes: meeting, second phase and defeat of each chapter boss.
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/scene_objects/backgrounds/bg_mgr.h"
#include "game/battle/scene_objects/monsters/monster_obj_as.h"
#include "game/core/time/delay_timer_helper.h"
#include "game/device/sound/sound_enum.h"
#include "game/tutorial/scripts/bosses/tuto_boss.h"
#include "game/tutorial/scripts/tuto_type_factory.h"
#include "game/tutorial/scripts/util_common.h"

namespace ns_tutorial {

using namespace cast;
using namespace util_common;
using ns_battle::battle_info_mgr;
using ns_unit_obj::monster_obj::monster_obj_chapter_boss;

namespace {

// ---- chapter 1: Lord Gloam

constexpr narration KALLIOS_LINE{.talk_dir = TOP,
                                 .voice_folder = ns_sound::sound_enum::VOICE_FOLDER_STORY_KALLIOS};

class tuto_boss_kallios_enter : public tuto_boss_enter {
  public:
    explicit tuto_boss_kallios_enter(index in_index) : tuto_boss_enter(in_index) {
        add_start_enter();
        // The voice function is passed as it is because it needs no argument;
        // play_voice_boss_talk() takes a number and is wrapped in a lambda in the other scenes.
        add_line("TUTO_BOSS_KALLIOS_ENTER_1", KALLIOS_LINE, play_voice_boss_appear);
    }
};

class tuto_boss_kallios_ing : public tuto_boss_ing {
  public:
    explicit tuto_boss_kallios_ing(index in_index) : tuto_boss_ing(in_index) {
        add_line("TUTO_BOSS_KALLIOS_ING_1", KALLIOS_LINE, [] { play_voice_boss_talk(1); });
    }
};

class tuto_boss_kallios_clear : public tuto_boss_clear {
  public:
    explicit tuto_boss_kallios_clear(index in_index) : tuto_boss_clear(in_index, START_SEC) {
        add_line("TUTO_BOSS_KALLIOS_CLEAR_1", KALLIOS_LINE, [] { play_voice_boss_talk(2); });
        // Hiding the boss in a pause of its own gives the disappearance its time before the scene
        // can end.
        add_pause(DURATION_HIDE, hide_boss);
    }
};

// ---- chapter 2: Mudgrum

class tuto_boss_morg_enter : public tuto_boss_enter {
  public:
    explicit tuto_boss_morg_enter(index in_index) : tuto_boss_enter(in_index) {
        add_start_enter();
        add_talk(MORG, "TUTO_BOSS_MORG_ENTER_1", play_voice_boss_appear);
        // The number is that of the first text key, and each speaker takes the next one: these 16
        // speakers use the keys 2 to 17. Adding or removing a speaker in the middle shifts the
        // texts of all that follow.
        add_dialogue("TUTO_BOSS_MORG_ENTER_", 2,
                     {TAVI, KARIN, MORG, KARIN, MORG, TAVI, MORG, MORG, KARIN, MORG, MORG, TAVI, KARIN, MORG,
                      TAVI, KARIN});
    }
};

class tuto_boss_morg_ing : public tuto_boss_ing {
  public:
    explicit tuto_boss_morg_ing(index in_index) : tuto_boss_ing(in_index) {
        add_talk(MORG, "TUTO_BOSS_MORG_ING_1", [] { play_voice_boss_talk(1); });
        add_dialogue("TUTO_BOSS_MORG_ING_", 2, {KARIN, MORG, TAVI, KARIN});
    }
};

// Mudgrum and Squallmaw fall without a word.
class tuto_boss_silent_clear : public tuto_boss_clear {
  public:
    // Registered for both STAGE_BOSS_MORG_CLEAR and STAGE_BOSS_AS_CLEAR, so a step added here
    // would play in both scenes.
    explicit tuto_boss_silent_clear(index in_index) : tuto_boss_clear(in_index, 1) {
        add_pause(DURATION_HIDE, hide_boss);
    }
};

// ---- chapter 3: Squallmaw

class tuto_boss_as_enter : public tuto_boss_enter {
  public:
    explicit tuto_boss_as_enter(index in_index) : tuto_boss_enter(in_index) {
        add_start_enter(0);
        // Covers the keys 1 to 3. The lines below are added one by one where they need an effect,
        // and their keys have to continue this count by hand.
        add_dialogue("TUTO_BOSS_AS_ENTER_", 1, {TAVI, ELENA, KARIN});
        add_pause(0.5f, [] {
            shake_boss_idle(1.5f);
            flash();
        });
        add_talk(AS, "TUTO_BOSS_AS_ENTER_4", [] {
            play_voice_boss_appear();
            flash();
        });
        add_talk(TAVI, "TUTO_BOSS_AS_ENTER_5");
        add_talk(AS, "TUTO_BOSS_AS_ENTER_6", flash);
        add_dialogue("TUTO_BOSS_AS_ENTER_", 7, {KARIN, TAVI});
        add_talk(AS, "TUTO_BOSS_AS_ENTER_9", flash);
        add_talk(AS, "TUTO_BOSS_AS_ENTER_10");
        add_talk(AS, "TUTO_BOSS_AS_ENTER_11", flash);
        add_dialogue("TUTO_BOSS_AS_ENTER_", 12, {TAVI, ELENA});
    }
};

// The first body vanishes and the winged one drops in, while the battle is held.
class tuto_boss_as_ing : public tuto_boss_ing {
  public:
    explicit tuto_boss_as_ing(index in_index) : tuto_boss_ing(in_index) {
        add_dialogue("TUTO_BOSS_AS_ING_", 1, {KARIN, TAVI});
        // The pause leaves 0.6 seconds for the first body to vanish before anyone speaks again.
        // Without a dragon the scene still keeps its rhythm.
        add_pause(DURATION_AFTER_HIDE, [] {
            shake_boss_idle(2);
            if (dragon()) dragon()->do_phase_story_hide();
        });
        add_dialogue("TUTO_BOSS_AS_ING_", 3, {TAVI, ELENA});
        // The length of this step is known only when it runs, so it is not a fixed pause. It waits
        // as long as the entrance reports, but at least 0.3 seconds: 2 stays 2, while 0 or a
        // missing dragon gives 0.3.
        add_step([this] {
            return next_step(std::max(dragon() ? dragon()->do_phase_story_appear() : 0, DURATION_WAIT_MIN));
        });
        add_talk(AS, "TUTO_BOSS_AS_ING_5", [] { play_voice_boss_talk(1); });
        add_talk(KARIN, "TUTO_BOSS_AS_ING_6");
    }

    // Freezes the battle anew before each step, so the hold does not depend on the first step
    // alone.
    bool set_step(int in_step, const guide_rect& in_rect) override {
        monster_obj_chapter_boss::freeze_battle();
        return tuto_boss_ing::set_step(in_step, in_rect);
    }

    void end(bool in_is_skip) override {
        // The scene ends first; then the pending mark is cleared and the dragon released, and only
        // after that is the battle let go. This runs for a finished and a skipped scene alike, so
        // neither leaves the fight held.
        tuto_boss_ing::end(in_is_skip);
        battle_info_mgr::instance().set_is_boss_phase_story_pending(false);
        if (dragon()) dragon()->do_phase_story_release();
        // An entrance that still runs releases the battle itself.
        if (!dragon() || !dragon()->is_appear_ani_playing()) monster_obj_chapter_boss::unfreeze_battle();
    }

  private:
    static constexpr float DURATION_AFTER_HIDE = 0.6f, DURATION_WAIT_MIN = 0.3f;

    bool is_zoom_enable() const override { return false; }
    static ns_unit_obj::monster_obj::monster_obj_as* dragon() {
        // The cast gives null when there is no boss or when it is of another class, so every
        // caller checks the result.
        return dynamic_cast<ns_unit_obj::monster_obj::monster_obj_as*>(unit_obj_boss());
    }
};

// ---- chapter 4: Oriel speaks, and summons Cinderhorn

void set_oriel_visible(bool in_is_visible) {
    ns_bg::bg_mgr::instance().event_boss_npc_visible.raise(in_is_visible);
}

class tuto_boss_karnos_enter : public tuto_boss_enter {
  public:
    explicit tuto_boss_karnos_enter(index in_index) : tuto_boss_enter(in_index) {
        // Replaces the add_start_enter() of the other entrances. Here Oriel appears first, and the
        // boss has to stay away until the summoning step.
        add_pause(START_SEC, [] {
            do_action_start();
            set_oriel_visible(true);
            shake(0.5f, 0.6f, 40);
        });
        add_dialogue("TUTO_BOSS_KARNOS_ENTER_", 1,
                     {TAVI,  ELENA,  TAVIEL, TAVI,   TAVIEL, TAVIEL, KARIN, TAVIEL, ELENA, TAVIEL,
                      KARIN, TAVIEL, KARIN,  TAVIEL, KARIN,  TAVIEL, KARIN, TAVIEL, KARIN, TAVIEL});
        // Follows the 20 lines above, so the next dialogue starts at key 21 and runs to 29.
        add_pause(DURATION_SUMMON, [this] {
            shake(1.4f, 1.2f, 50);
            flash();
            // When the boss cannot be shown, did_summon_ stays false and summon_instantly() tries
            // again at the end of the scene.
            if (!show_boss()) return;
            play_voice_boss_appear();
            set_summoned();
        });
        add_dialogue("TUTO_BOSS_KARNOS_ENTER_", 21,
                     {TAVI, ELENA, KARIN, TAVIEL, TAVIEL, TAVIEL, TAVI, TAVIEL, TAVIEL});
    }

    void end(bool in_is_skip) override {
        // Has to come before the base class ends the scene. After a normal summoning did_summon_
        // makes it do nothing.
        summon_instantly();
        tuto_boss_enter::end(in_is_skip);
    }
    // Covers a scene that is dropped without end(). If both run, the second finds did_summon_ set.
    void dispose() override { summon_instantly(); }

  private:
    static constexpr float DURATION_SUMMON = 1.5f;

    void set_summoned() {
        did_summon_ = true;
        shake_boss_idle(1.5f);
    }
    // A scene that ends early must still leave the boss on the field.
    void summon_instantly() {
        if (did_summon_ || !unit_obj_boss()) return;
        unit_obj_boss()->show();
        // Also sets the flag, so the shake is not started a second time.
        set_summoned();
    }

    bool did_summon_ = false;
};

class tuto_boss_karnos_ing : public tuto_boss_ing {
  public:
    explicit tuto_boss_karnos_ing(index in_index) : tuto_boss_ing(in_index) {
        add_dialogue("TUTO_BOSS_KARNOS_ING_", 1, {TAVIEL, TAVIEL});
        add_pause(0.6f, [] {
            shake(1.4f, 1, 50);
            shake_boss_idle(2);
        });
        add_dialogue("TUTO_BOSS_KARNOS_ING_", 3, {TAVI, ELENA});
    }

    // The fight resumes once the camera has zoomed back.
    void end(bool in_is_skip) override {
        // While the battle is being skipped there is no hold, and so no timer that would have to
        // release it.
        if (!battle_info_mgr::instance().is_battle_skip_ing()) {
            monster_obj_chapter_boss::freeze_battle();
            // The timer gets tutorial_mgr and a static function instead of this scene, so the
            // release does not need the scene to exist any longer. Its delay is the hold plus the
            // zoom out, and must follow any change to the camera times.
            ns_delay_timer::delay_timer_helper::instance().start_using_sec(
                "tuto_boss_karnos_ing_zoom_restore", ZOOM_HOLD_SEC + ZOOM_OUT_SEC, true,
                tutorial_mgr::instance(), monster_obj_chapter_boss::unfreeze_battle);
        }
        tuto_boss_ing::end(in_is_skip);
    }
};

class tuto_boss_karnos_clear : public tuto_boss_clear {
  public:
    explicit tuto_boss_karnos_clear(index in_index) : tuto_boss_clear(in_index, 1) {
        add_dialogue("TUTO_BOSS_KARNOS_CLEAR_", 1, {TAVIEL, TAVIEL});
        add_pause(DURATION_HIDE, [] {
            hide_boss();
            set_oriel_visible(false);
        });
    }

    void end(bool in_is_skip) override {
        // The last pause hides Oriel too, but a skip can end the scene before that step is
        // reached.
        set_oriel_visible(false);
        tuto_boss_clear::end(in_is_skip);
    }
};

}  // namespace

// Ties each sequence index to the class that builds its steps. Several indices may share a class,
// as the two silent defeats below do.
REGISTER_TUTORIAL(STAGE_BOSS_KALLIOS_ENTER, tuto_boss_kallios_enter);
REGISTER_TUTORIAL(STAGE_BOSS_KALLIOS_ING, tuto_boss_kallios_ing);
REGISTER_TUTORIAL(STAGE_BOSS_KALLIOS_CLEAR, tuto_boss_kallios_clear);
REGISTER_TUTORIAL(STAGE_BOSS_MORG_ENTER, tuto_boss_morg_enter);
REGISTER_TUTORIAL(STAGE_BOSS_MORG_ING, tuto_boss_morg_ing);
REGISTER_TUTORIAL(STAGE_BOSS_MORG_CLEAR, tuto_boss_silent_clear);
REGISTER_TUTORIAL(STAGE_BOSS_AS_ENTER, tuto_boss_as_enter);
REGISTER_TUTORIAL(STAGE_BOSS_AS_ING, tuto_boss_as_ing);
REGISTER_TUTORIAL(STAGE_BOSS_AS_CLEAR, tuto_boss_silent_clear);
REGISTER_TUTORIAL(STAGE_BOSS_KARNOS_ENTER, tuto_boss_karnos_enter);
REGISTER_TUTORIAL(STAGE_BOSS_KARNOS_ING, tuto_boss_karnos_ing);
REGISTER_TUTORIAL(STAGE_BOSS_KARNOS_CLEAR, tuto_boss_karnos_clear);

}  // namespace ns_tutorial
