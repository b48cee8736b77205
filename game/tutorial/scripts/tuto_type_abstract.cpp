/*
 * Lists, runs and draws the steps of a tutorial script. The add functions store each step as a
 * lambda, and set_step() later runs one of them and passes on its bool, where false ends the
 * sequence. A step reaches the screen by raising events on tutorial_mgr, so most of the bools here
 * come straight from those events. The rectangle given to set_step() stays in rect_ for the mask
 * and hand helpers until the next step replaces it.
 */
#include "game/tutorial/scripts/tuto_type_abstract.h"

#include "engine/base/format_text.h"
#include "engine/render/sprite.h"
#include "game/core/time/delay_timer_helper.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/tutorial/tutorial_info_mgr.h"

namespace ns_tutorial {

using ns_sound::sound_enum;
using ns_sound::sound_helper;

namespace {

// One id for all scripts, so the next set_step() can remove the timer whichever step started it.
constexpr std::string_view TIMER_ID_SCREEN_ANSWER = "tuto_screen_answer";

struct named_speaker {
    std::string_view name_key, voice_folder, portrait;
};
// In the order of tutorial_enum::talk_index.
constexpr named_speaker NAMED_SPEAKERS[] = {
    {"MONSTER_KALLIOS_BRIEF", sound_enum::VOICE_FOLDER_STORY_KALLIOS, "portrait/lord_gloam"},
    {"MONSTER_MORG_BRIEF", sound_enum::VOICE_FOLDER_STORY_MORG, "portrait/mudgrum"},
    {"MONSTER_AS_BRIEF", sound_enum::VOICE_FOLDER_STORY_AS, "portrait/squallmaw"},
    {"NPC_TAVIEL_NAME", sound_enum::VOICE_FOLDER_STORY_TAVIEL, "portrait/oriel"},
};

// Null means that the speaker is voiced by unit type and index. The lookup has no range check, so
// a new talk_index value needs its row at the same place in the table.
const named_speaker* find_named(const speaker& in_speaker) {
    return in_speaker.talk_index ? &NAMED_SPEAKERS[static_cast<size_t>(*in_speaker.talk_index)] : nullptr;
}

}  // namespace

// The old timer goes first, because the step may start a new one under the same id. in_step must
// be from 0 to step_end() - 1.
bool tuto_type_abstract::set_step(int in_step, const guide_rect& in_rect) {
    ns_delay_timer::delay_timer_helper::instance().remove_item_using_sec(TIMER_ID_SCREEN_ANSWER);
    rect_ = in_rect;
    return steps_[static_cast<size_t>(in_step)]();
}

void tuto_type_abstract::end(bool) { push_data(); }

void tuto_type_abstract::push_data() { tutorial_info_mgr::instance().push_data(index_); }

// ---- listing steps

void tuto_type_abstract::add_pause(float in_sec, std::function<void()> in_action) {
    // The action runs after the mask is set, so it can set a different one. The delay counts from
    // the end of the action.
    add_step([=, this] {
        set_mask_all_area();
        if (in_action) in_action();
        return next_step(in_sec);
    });
}

void tuto_type_abstract::add_talk(const speaker& in_speaker, std::string in_lang_key,
                                  std::function<void()> in_before) {
    // The voice is preloaded when the script is built, well before the step plays it.
    if (const named_speaker* named = find_named(in_speaker))
        sound_helper::instance().preload_voice_story_folder(named->voice_folder, {in_lang_key});
    else
        sound_helper::instance().preload_voice_story(in_speaker.unit_type, in_speaker.unit_index,
                                                     {in_lang_key});
    add_step([=, this] {
        if (in_before) in_before();
        return talk_lang(in_speaker, in_lang_key);
    });
}

void tuto_type_abstract::add_dialogue(std::string_view in_key_prefix, int in_first_no,
                                      std::initializer_list<speaker> in_speakers) {
    // A prefix "A_" with first number 1 and three speakers gives A_1, A_2 and A_3, one step each.
    for (const speaker& each : in_speakers) add_talk(each, format_text("{}{}", in_key_prefix, in_first_no++));
}

// The style is copied into the step, but its voice_folder is only a view, so it must point to text
// that outlives the script, such as a constant.
void tuto_type_abstract::add_line(std::string in_lang_key, const narration& in_style,
                                  std::function<void()> in_before) {
    add_step([=, this] {
        if (in_before) in_before();
        return talk_lang_simple(in_lang_key, in_style);
    });
}

// ---- advancing

int tuto_type_abstract::current_step() const {
    return tutorial_mgr::instance().is_playing({index_}) ? tutorial_mgr::instance().current_step() : -1;
}

// Passes the script's own index, so that a late call from a script that has stopped doesn't
// advance another one.
bool tuto_type_abstract::next_step(float in_delay_sec) {
    return tutorial_mgr::instance().next_step_if_playing({index_}, in_delay_sec);
}

bool tuto_type_abstract::send(command in_command, const args& in_args) {
    return tutorial_mgr::instance().event_state_change.raise(in_command, in_args);
}

bool tuto_type_abstract::find(command in_command, const args& in_args) {
    // The timer must start before the command is sent. An owner may answer during the send, and
    // the set_step() that follows removes the timer; started afterwards, it would end a sequence
    // that had already moved on.
    return wait_for_screen() && send(in_command, in_args);
}

// An owner that is hidden or missing never answers, and the mask would block the player for ever.
bool tuto_type_abstract::wait_for_screen() {
    set_mask_all_area();
    return ns_delay_timer::delay_timer_helper::instance().start_using_sec(
        TIMER_ID_SCREEN_ANSWER, SCREEN_ANSWER_TIMEOUT_SEC, true, *this,
        [] { tutorial_mgr::instance().end(false); });
}

// ---- mask and hand

bool tuto_type_abstract::set_mask_all_area(float in_to_alpha, float in_duration) {
    return tutorial_mgr::instance().event_mask_set.raise({.to_alpha = in_to_alpha, .duration = in_duration});
}

bool tuto_type_abstract::set_mask_info_using_data() {
    return rect_ && tutorial_mgr::instance().event_mask_set.raise(
                        {.hole = *rect_, .to_alpha = MASK_ALPHA_DEFAULT, .duration = MASK_FADE_SEC});
}

bool tuto_type_abstract::set_mask_and_guide() { return set_mask_info_using_data() && show_guide(); }

// rect_ is tested first because show_guide() reads it without a check.
bool tuto_type_abstract::set_guide_only() { return rect_ && set_mask_all_area() && show_guide(); }

bool tuto_type_abstract::show_guide() {
    // The y axis is flipped for the hand: a center of (120, 300) is sent as (120, -300).
    return tutorial_mgr::instance().event_guide_show.raise({rect_->center().x, -rect_->center().y});
}

// ---- talk boxes

bool tuto_type_abstract::set_guide_msg(std::string_view in_lang_key, tutorial_enum::talk_dir in_dir) {
    // Leaves the mask and its touch setting alone, so it can go with a hole or a hand. Unlike the
    // talk functions, it returns false when the key has no text.
    return show_talk({.text = lang_mgr::instance().get_text(in_lang_key),
                      .msg_type = tutorial_enum::msg_type::SIMPLE,
                      .talk_dir = in_dir});
}

bool tuto_type_abstract::talk_lang(const speaker& in_speaker, std::string_view in_lang_key) {
    talk_line line{.text = lang_mgr::instance().get_text(in_lang_key),
                   .unit_type = in_speaker.unit_type,
                   .unit_index = in_speaker.unit_index,
                   .talk_dir = in_speaker.talk_dir,
                   .is_unit_visible = in_speaker.is_unit_visible};
    // A missing text advances to the next step, without a box or a voice, instead of ending the
    // sequence.
    if (line.text.empty()) return next_step();
    const named_speaker* named = find_named(in_speaker);
    if (named) {
        line.name = lang_mgr::instance().get_text(named->name_key);
        line.use_font_serif = true;
        line.portrait = sprite::find(named->portrait);
    }
    // The voice starts only once the box is up, so a failed box ends the sequence in silence.
    if (!set_talk(line, 0)) return false;
    if (named)
        sound_helper::instance().play_voice_story_folder(named->voice_folder, in_lang_key);
    else
        sound_helper::instance().play_voice_story(in_speaker.unit_type, in_speaker.unit_index, in_lang_key);
    return true;
}

bool tuto_type_abstract::talk_lang_simple(std::string_view in_lang_key, const narration& in_style) {
    const talk_line line{.text = lang_mgr::instance().get_text(in_lang_key),
                         .msg_type = tutorial_enum::msg_type::SIMPLE,
                         .talk_dir = in_style.talk_dir,
                         .use_font_serif = true};
    if (line.text.empty()) return next_step();
    if (!set_talk(line, in_style.mask_alpha)) return false;
    if (!in_style.voice_folder.empty())
        sound_helper::instance().play_voice_story_folder(in_style.voice_folder, in_lang_key);
    return true;
}

// Only the result of the box counts; those of the mask and touch events are ignored.
bool tuto_type_abstract::set_talk(const talk_line& in_line, float in_mask_alpha) {
    set_mask_all_area(in_mask_alpha, TALK_FADE_SEC);
    tutorial_mgr::instance().event_mask_touch_enable.raise(tutorial_enum::mask_touch_type::ALL);
    return show_talk(in_line);
}

// Each box sets the cards anew, so a caller that wants them hidden beside a TOP or MID box must
// hide them after this call.
bool tuto_type_abstract::show_talk(const talk_line& in_line) {
    if (in_line.text.empty()) return false;
    // The soldier cards give way to the bottom boxes.
    send(command::SOLDIER_LIST_VISIBLE, {in_line.talk_dir == cast::TOP || in_line.talk_dir == cast::MID});
    return tutorial_mgr::instance().event_talk_show.raise(in_line);
}

}  // namespace ns_tutorial
