// The story after each chapter's last stage, and the warning before the last boss floor.
#include "engine/motion/skeleton.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/scene_objects/backgrounds/bg_item.h"
#include "game/battle/scene_objects/backgrounds/bg_mgr.h"
#include "game/battle/scene_objects/units/unit_obj.h"
#include "game/battle/units/unit.h"
#include "game/core/node_helpers.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/tutorial/scripts/tuto_story.h"
#include "game/tutorial/scripts/tuto_type_factory.h"

namespace ns_tutorial {

using namespace cast;
using namespace util_common;

namespace {

// Plays after the result popup and leaves for the lobby, skipped or not.
class tuto_chapter_end : public tuto_story {
  public:
    void end(bool) override {
        constexpr float UNCOVER_SEC = 0.2f;
        stop_shakes();
        // Some stories end on a dark screen, so if the lobby cannot be entered the picture has to
        // be uncovered again here.
        if (!ns_battle::battle_mgr::instance().go_lobby()) fade_in(UNCOVER_SEC);
    }

  protected:
    explicit tuto_chapter_end(index in_index, std::function<void()> in_at_start = {})
        : tuto_story(in_index, record::AT_START) {
        // The callback is copied because the step runs after the constructor has returned. It is
        // tested first, since calling an empty std::function throws.
        add_pause(0.5f, [in_at_start] {
            hide_hud();
            hide_backpack(change::IMMEDIATE);
            stop_shakes();
            if (in_at_start) in_at_start();
        });
    }

    // A last line on a black screen.
    void add_epilogue(std::string in_lang_key) {
        constexpr float FADE_SEC = 0.3f;
        add_line(std::move(in_lang_key), {.mask_alpha = 1},
                 [] { ns_sound::sound_helper::instance().stop_bgm(); });
        // The move to the next step is delayed by the same 0.3 seconds as the fade, so the story
        // does not end before the screen is dark.
        add_step([this] {
            fade_out(FADE_SEC);
            return next_step(FADE_SEC);
        });
    }
};

// The Dawn Lantern rolls away from the beaten Lord Gloam.
void lose_lantern() {
    // Raised before the boss is looked up, so it takes effect even when there is no boss to
    // change.
    ns_bg::bg_mgr::instance().event_boss_npc_visible.raise(true);
    const auto* boss = ns_battle::battle_info_mgr::instance().unit_boss_chapter();
    if (!boss || !boss->unit_obj()) return;
    for (skeleton* each : boss->unit_obj()->body().all_below<skeleton>()) each->show("lamp", "");
}

// Comes one line after lose_lantern, which makes visible what this event then sets falling.
void drop_lantern() {
    ns_sound::sound_helper::instance().play_effect(ns_sound::sound_enum::effect_type::EXPLOSION_1);
    ns_bg::bg_mgr::instance().event_boss_npc_play.raise("fall");
}

// The floor gives way, and the story goes on in the caves of chapter 2.
class tuto_chapter_1_end : public tuto_chapter_end {
  public:
    // The lambda takes this before bg_ch2_ has been constructed. That works because it only runs
    // in the first step, when the whole object exists. Loading there has the caves requested well
    // before the swap.
    explicit tuto_chapter_1_end(index in_index)
        : tuto_chapter_end(in_index,
                           [this] { load_bg(*this, ns_bg::bg_enum::index::STAGE_CH_2_STORY, bg_ch2_); }) {
        add_dialogue("TUTO_CH1_END_TALK_", 1, {TAVI, KARIN, ELENA});
        add_pause(0.5f, [] {
            ns_sound::sound_helper::instance().play_effect(ns_sound::sound_enum::effect_type::EXPLOSION_1);
            shake_boss_idle(1.5f);
            flash();
        });
        add_talk(TAVI, "TUTO_CH1_END_TALK_4", lose_lantern);
        add_talk(KARIN, "TUTO_CH1_END_TALK_5", [] {
            flash();
            drop_lantern();
        });
        add_talk(TAVI, "TUTO_CH1_END_TALK_6", flash);
        add_fade_out();
        // The swap sits between the fade out and the fade in, so the player sees neither the units
        // vanish nor the background change. The result of swap_bg is kept because dispose must
        // undo only a swap that took place.
        add_pause(0.3f, [this] {
            stop_shakes();
            hide_units(ns_team::team_enum::team_type::MY_TEAM);
            hide_units(ns_team::team_enum::team_type::ENEMY_TEAM);
            did_bg_swap_ = swap_bg(bg_ch2_);
        });
        add_fade_in();
        add_dialogue("TUTO_CH2_START_TALK_", 1,
                     {KARIN, TAVI, ELENA, ELENA, TAVI, TAVI, KARIN, ELENA, ELENA, KARIN, TAVI, KARIN});
    }

    // The caves stay in sight until the loading screen covers them.
    void dispose() override {
        // Anything below runs only when the story closes without a scene change, and the stage
        // must then get its own background back.
        if (ns_scene::scene_mgr::instance().is_changing()) return;
        ::dispose(bg_ch2_);
        // Reads the flag and clears it in one go, so a second dispose restores nothing. Without a
        // swap the stage background was never replaced, and there is nothing to bring back. The ::
        // on the call above is needed because the plain name would find this member function.
        if (!std::exchange(did_bg_swap_, false)) return;
        ns_bg::bg_mgr::instance().set_visible_current(true);
        ns_bg::bg_mgr::instance().refresh_current_to_battle_info();
    }

  private:
    ref<ns_bg::bg_item> bg_ch2_;
    bool did_bg_swap_ = false;
};

class tuto_chapter_2_end : public tuto_chapter_end {
  public:
    explicit tuto_chapter_2_end(index in_index) : tuto_chapter_end(in_index) {
        add_dialogue("TUTO_CH2_END_TALK_", 1, {TAVI, ELENA});
        // The Lantern opens, and its light fills the cave.
        add_talk(TAVI, "TUTO_CH2_END_TALK_3", [] {
            ns_bg::bg_mgr::instance().event_boss_npc_visible.raise(true);
            ns_sound::sound_helper::instance().play_effect(ns_sound::sound_enum::effect_type::SKILL_HOLY);
        });
        add_dialogue("TUTO_CH2_END_TALK_", 4, {ELENA, TAVI, KARIN, KARIN, TAVI, KARIN, TAVI});
        // The story ends in the dark: end() either leaves for the lobby from here or fades back
        // in.
        add_fade_out();
    }
};

class tuto_chapter_3_end : public tuto_chapter_end {
  public:
    explicit tuto_chapter_3_end(index in_index) : tuto_chapter_end(in_index) {
        add_dialogue("TUTO_CH3_END_TALK_", 1, {TAVI, ELENA, TAVI, TAVI, ELENA, KARIN});
        add_epilogue("TUTO_CH3_END_SCRIPT_1");
    }
};

class tuto_chapter_4_end : public tuto_chapter_end {
  public:
    // Turns off at the start what the stories of chapters 1 and 2 turn on during their talk.
    explicit tuto_chapter_4_end(index in_index)
        : tuto_chapter_end(in_index, [] { ns_bg::bg_mgr::instance().event_boss_npc_visible.raise(false); }) {
        add_dialogue("TUTO_CH4_END_TALK_", 1, {TAVI, ELENA, TAVI, KARIN, TAVI, ELENA});
        add_epilogue("TUTO_CH4_END_SCRIPT_1");
    }
};

// The floor's shop waits for this story, so the story brings it in however it ends.
class tuto_chapter_4_ready : public tuto_story {
  public:
    explicit tuto_chapter_4_ready(index in_index) : tuto_story(in_index, record::AT_START) {
        add_pause(0.3f, hide_action_button);
        add_dialogue("TUTO_CH4_READY_TALK_", 1, {TAVI, ELENA, KARIN, TAVI});
        // The roar runs as a coroutine beside the line, so the text does not wait for the shakes.
        add_line("TUTO_CH4_READY_SCRIPT_1", {}, [this] { start(roar()); });
        add_dialogue("TUTO_CH4_READY_TALK_", 5, {TAVI, ELENA});
    }

    // Only undoes what concerns the picture and the soldier list. The action button and the shop
    // are left to dispose.
    void end(bool) override {
        stop_shakes();
        send(command::SOLDIER_LIST_VISIBLE, {true});
    }

    void dispose() override {
        restore_action_button();
        ns_maze::maze_mgr::instance().event_maze_obj_appear_inven_shop.raise();
    }

  private:
    static constexpr int SHAKE_COUNT = 3, SHAKE_VIBRATO = 40;
    // The interval must stay longer than one shake, or the next would cut it short. With 0.35 and
    // 0.55 seconds the shakes start at about 0, 0.55 and 1.1 seconds, with 0.2 seconds of calm
    // after each.
    static constexpr float SHAKE_AMOUNT = 0.9f, SHAKE_DURATION = 0.35f, SHAKE_INTERVAL = 0.55f;

    // One after the other, because a new shake replaces a pending one.
    routine roar() {
        for (int i = 0; i < SHAKE_COUNT; ++i) {
            shake(SHAKE_AMOUNT, SHAKE_DURATION, SHAKE_VIBRATO);
            co_await real_seconds(SHAKE_INTERVAL);
        }
    }
};

}  // namespace

REGISTER_TUTORIAL(CHAPTER_1_END_STORY, tuto_chapter_1_end);
REGISTER_TUTORIAL(CHAPTER_2_END_STORY, tuto_chapter_2_end);
REGISTER_TUTORIAL(CHAPTER_3_END_STORY, tuto_chapter_3_end);
REGISTER_TUTORIAL(CHAPTER_4_BOSS_READY_STORY, tuto_chapter_4_ready);
REGISTER_TUTORIAL(CHAPTER_4_END_STORY, tuto_chapter_4_end);

}  // namespace ns_tutorial
