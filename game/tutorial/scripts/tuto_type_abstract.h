#pragma once
#include "game/tutorial/tutorial_mgr.h"

namespace ns_tutorial {

// Who says a line, and in which box: the hero, a soldier, or one of the named speakers.
struct speaker {
    ns_unit::unit_enum::unit_type unit_type = ns_unit::unit_enum::unit_type::NONE;
    int unit_index = -1;
    tutorial_enum::talk_dir talk_dir = tutorial_enum::talk_dir::TOP;
    std::optional<tutorial_enum::talk_index> talk_index;
    bool is_unit_visible = true;
};

// The story's speakers at their usual places, by their code names.
namespace cast {
using enum tutorial_enum::talk_dir;
constexpr speaker hero(tutorial_enum::talk_dir in_dir) {
    return {ns_unit::unit_enum::unit_type::HERO, 0, in_dir};
}
constexpr speaker soldier(int in_index, tutorial_enum::talk_dir in_dir) {
    return {ns_unit::unit_enum::unit_type::SOLDIER, in_index, in_dir};
}
constexpr speaker TAVI = hero(BTM_RIGHT);
constexpr speaker KARIN = soldier(tutorial_enum::SOLDIER_INDEX_INTRO_SLOT_0, BTM_LEFT);
constexpr speaker ELENA = soldier(ns_unit::soldier::soldier_enum::ELENA, BTM_LEFT);
constexpr speaker TIRA = soldier(ns_unit::soldier::soldier_enum::TIRA, BTM_RIGHT);
constexpr speaker JOY = soldier(ns_unit::soldier::soldier_enum::JOY, BTM_RIGHT);
constexpr speaker KALLIOS{.talk_index = tutorial_enum::talk_index::KALLIOS};
constexpr speaker MORG{.talk_index = tutorial_enum::talk_index::MORG};
constexpr speaker AS{.talk_index = tutorial_enum::talk_index::AS};
constexpr speaker TAVIEL{.talk_index = tutorial_enum::talk_index::TAVIEL};
}  // namespace cast

// A line without a speaker box.
struct narration {
    tutorial_enum::talk_dir talk_dir = tutorial_enum::talk_dir::MID;
    float mask_alpha = 0;  // 1 blacks out the scene
    std::string_view voice_folder;
};

// The base of every step script. A script lists its steps in its constructor, and the step machine shows them
// in that order. A step draws itself, then waits for a tap or an event or calls next_step(); returning false
// ends the sequence. The first-session log records step numbers, so keep the order of existing steps.
class tuto_type_abstract : public owner {
  public:
    using index = tutorial_enum::index;
    using command = tutorial_enum::state;

    static constexpr float MASK_ALPHA_DEFAULT = 0.5f;
    static constexpr float SCREEN_ANSWER_TIMEOUT_SEC = 6;

    virtual bool set_step(int in_step, const guide_rect& in_rect);
    virtual void end(bool in_is_skip);  // records the sequence as finished; not called on an abort
    virtual void dispose() {}           // after an end or an abort

    int step_end() const { return static_cast<int>(steps_.size()); }
    virtual bool is_skip_enable() const { return true; }
    virtual bool use_bgm_story() const { return false; }

  protected:
    explicit tuto_type_abstract(index in_index) : index_(in_index) {}

    // ---- listing steps
    void add_step(std::function<bool()> in_step) { steps_.push_back(std::move(in_step)); }
    void add_pause(float in_sec, std::function<void()> in_action = {});  // masks, acts, advances by itself
    void add_talk(const speaker& in_speaker, std::string in_lang_key, std::function<void()> in_before = {});
    // One talk for each speaker; the keys are the prefix with consecutive numbers.
    void add_dialogue(std::string_view in_key_prefix, int in_first_no,
                      std::initializer_list<speaker> in_speakers);
    void add_line(std::string in_lang_key, const narration& in_style, std::function<void()> in_before = {});

    // ---- inside a step
    index tutorial_index() const { return index_; }
    int current_step() const;  // -1 unless this script plays
    bool next_step(float in_delay_sec = tutorial_mgr::NEXT_STEP_DELAY_SEC);
    void push_data();
    static bool send(command in_command, const args& in_args = {});
    // Masks the screen and asks the owner of an element for it. The next step receives its rectangle.
    bool find(command in_command, const args& in_args = {});
    bool wait_for_screen();  // ends the sequence unless a screen advances it in time

    static bool set_mask_all_area(float in_to_alpha = 0, float in_duration = MASK_FADE_SEC);
    // These three use the rectangle that the step received, and fail without one.
    bool set_mask_info_using_data();  // a hole
    bool set_mask_and_guide();        // a hole and the hand
    bool set_guide_only();            // the hand alone, during a drag
    static bool set_guide_msg(std::string_view in_lang_key,
                              tutorial_enum::talk_dir in_dir = tutorial_enum::talk_dir::TOP);
    // Both pass over the step when the key has no text.
    bool talk_lang(const speaker& in_speaker, std::string_view in_lang_key);
    bool talk_lang_simple(std::string_view in_lang_key, const narration& in_style);

  private:
    static constexpr float MASK_FADE_SEC = 0.1f, TALK_FADE_SEC = 0.3f;

    bool show_guide();
    static bool show_talk(const talk_line& in_line);
    static bool set_talk(const talk_line& in_line, float in_mask_alpha);

    index index_;
    std::vector<std::function<bool()>> steps_;
    guide_rect rect_;
};

}  // namespace ns_tutorial
