#pragma once
#include "engine/base/area.h"
#include "game/battle/units/unit_enum.h"
#include "game/core/containers/args.h"
#include "game/core/manager.h"
#include "game/tutorial/tutorial_enum.h"
#include "game/ui/popups/popup_enum.h"

class node;
class rectangle;
struct sprite;

namespace ns_tutorial {

class tuto_type_abstract;

// The element that a step points at, in the mask's space: x from its left edge, y down from its top edge.
using guide_rect = std::optional<area>;

// One line of dialogue, narration or guidance.
struct talk_line {
    std::string text;
    tutorial_enum::msg_type msg_type = tutorial_enum::msg_type::NORMAL;
    ns_unit::unit_enum::unit_type unit_type = ns_unit::unit_enum::unit_type::NONE;
    int unit_index = -1;
    tutorial_enum::talk_dir talk_dir = tutorial_enum::talk_dir::BTM_LEFT;
    std::string name;  // empty: the unit's
    bool use_font_serif = false;
    bool is_unit_visible = true;
    const sprite* portrait = nullptr;  // for a speaker who is not a unit
};

struct mask_request {
    area hole;              // empty: the whole screen is covered
    float to_alpha = 0;     // below 0: the current alpha
    float from_alpha = -1;  // 0 or less: the current alpha
    float duration = 0;     // seconds
};

// The step machine: plays one tutorial or story sequence at a time, and pauses battles meanwhile. It drives
// the tutorial screen and other features' screens through its events. See docs/tutorial.md.
class tutorial_mgr : public manager<tutorial_mgr> {
  public:
    using index = tutorial_enum::index;
    enum class state : int { NONE, INIT_ING, PLAYING, END };

    static constexpr float NEXT_STEP_DELAY_SEC = 0.01f;

    // ---- for scenes and screens
    event<tutorial_enum::state, const args&> event_state_change;  // a UI command with its argument
    event<index> event_start;
    event<index, bool> event_end;                                    // is_skip; NONE and true after an abort
    event<> event_tuto_boss_clear_end, event_tuto_soldier_take_end;  // the held stage clear may go on

    // ---- for the tutorial screen
    event<index, bool> event_tutorial_ui_init;  // is_force; answered with init_tutorial_ui_complete
    event<bool> event_tutorial_ui_reset;        // is_skip_enable; before every step
    event<const mask_request&> event_mask_set;
    event<tutorial_enum::mask_touch_type> event_mask_touch_enable;
    event<bool> event_focus_outline_enable;
    event<vec2> event_guide_show;  // the hand's anchored position from the mask's top left corner
    event<const talk_line&> event_talk_show;
    event<bool&> event_talk_typing_skip;  // a listener sets it when it completed a text

    // ---- starting. Without force a finished sequence does not start again.
    bool start(index in_index, bool in_is_force = false);
    bool start_after_delay(index in_index, bool in_is_force, float in_delay_sec);
    bool is_start_reserved() const;
    bool is_enabled() const { return is_enabled_; }
    void set_enabled(bool in_is) { is_enabled_ = in_is; }  // off: even forced starts fail; for automated play
    bool init_tutorial_ui_complete(index in_index, bool in_is_force);

    // ---- stepping. A step that does not exist or fails ends the sequence normally.
    bool show(int in_step, const guide_rect& in_rect = {});
    bool next_step(float in_delay_sec, const guide_rect& in_rect = {});  // first completes a pending advance
    bool next_step_if_playing(std::initializer_list<index> in_any_of,
                              float in_delay_sec = NEXT_STEP_DELAY_SEC);
    // Answers a FIND_ command. The offset shrinks the rectangle on every side; the second form adds to each
    // of its four values. False, without advancing, for a missing or hidden target.
    bool next_step_using_obj(node* in_target, float in_offset = 0);
    bool next_step_using_obj(node* in_target, const area& in_offsets);

    // ---- the guide target, which the mask's hole follows
    guide_rect calc_rect_ui(const node* in_target, const area& in_offsets = {}) const;
    guide_rect calc_guide_target_rect() const {
        return calc_rect_ui(guide_target_.get(), guide_target_offsets_);
    }
    bool is_guide_target_rect(const area& in_rect) const;
    static bool is_same_rect(const area& in_a, const area& in_b);
    void set_guide_rect_reference(rectangle& in_space);

    // ---- ending; false when nothing was started since the last end
    bool end(bool in_is_skip = false);
    bool abort();         // records nothing, leaves out the script's end, and drops a delayed start
    bool skip_confirm();  // asks whether to skip; false when the sequence cannot be skipped
    bool check_popup_block_shop_tuto(ns_popup::popup_enum::index in_popup);  // aborts a lesson that it covers

    // ---- queries
    bool is_playing(std::initializer_list<index> in_any_of) const;  // NONE matches any
    bool is_playing_anything() const { return current_index_ != index::NONE; }
    bool is_playing_shop() const;
    bool is_playing_story() const;  // anything but a lesson in which the player uses windows
    bool is_intro_complete() const;
    bool is_intro_title_complete() const;
    index current_index() const { return current_index_; }
    index prev_index() const { return prev_index_; }  // the last that ended; NONE after an abort
    int current_step() const { return current_step_; }
    // No offer has a tutorial of its own.
    template <class StoryType>
    static index get_index_iap_condition(StoryType) {
        return index::NONE;
    }

    // ---- the intro
    int boss_phase() const { return boss_phase_; }  // that the intro's boss shows
    void set_boss_phase(int in_phase) { boss_phase_ = in_phase; }
    bool count_intro_battle_ally_attack();  // every third one makes the boss attack at once
    void reset_intro_battle_ally_attack_count() { intro_battle_ally_attack_count_ = 0; }
    bool next_scene_after_intro_end(bool in_is_save);
    bool save_intro();  // records all seven intro sequences

  private:
    static constexpr int INTRO_BATTLE_ALLY_ATTACK_COUNT_FORCE = 3;

    bool check_startable(index in_index, bool in_is_force);
    guide_rect calc_rect_world_obj(const node& in_target, const area& in_offsets) const;
    bool set_step(int in_step, const guide_rect& in_rect);
    void stop_playing(bool in_use_voice_fade);
    void finish(index in_ended, bool in_is_skip);
    void onSkipOk();
    void onSkipCancel();
    bool force_intro_battle_boss_attack();

    state current_state_ = state::NONE;
    index current_index_ = index::NONE, prev_index_ = index::NONE;
    int current_step_ = -1;
    std::shared_ptr<tuto_type_abstract> tuto_type_;  // shared with a running step, which may end the sequence
    bool is_enabled_ = true;
    int boss_phase_ = -1;
    int intro_battle_ally_attack_count_ = 0;

    ref<node> guide_target_;
    area guide_target_rect_captured_, guide_target_offsets_;
    ref<rectangle> guide_rect_reference_;
};

}  // namespace ns_tutorial
