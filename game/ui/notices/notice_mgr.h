#pragma once
#include <string_view>

#include "engine/base/color.h"
#include "game/battle/units/stat_enum.h"
#include "game/core/containers/args.h"
#include "game/core/manager.h"
#include "game/ui/popups/popup_enum.h"

class component;
class node;
namespace ns_reward {
class reward_data;
}

namespace ns_notice {

// Transient messages above everything else: notices, the reward banner, the loading notice, toasts and
// tooltips. They close by themselves. Every call returns false for an empty text.
//
// Notices, banners and toasts share one place at the top of the screen and take turns there. A notice answers
// a tap, so it comes at once, and the message that it interrupts is shown again afterwards, unless it was
// there for as long as a notice is.
class notice_mgr : public manager<notice_mgr> {
  public:
    static constexpr float DURATION = 1.5f;
    static constexpr color NORMAL_COLOR{};
    static constexpr color ERROR_COLOR = color::from_bytes(0xe8604c);  // coral

    void init() override;

    // Of several in one frame, the last is shown. A long text stays until it can be read, except over a maze
    // or a fight.
    bool show_notice(std::string_view in_text, color in_color = NORMAL_COLOR, float in_duration = DURATION,
                     bool in_is_show_bg = true, bool in_is_show_block = false);
    bool show_error_notice(std::string_view in_lang_key = {});  // without a key: the generic error
    bool show_error_notice_using_str(std::string_view in_text);
    bool show_notice_take();
    bool show_noti_lock(bool in_is_lock);

    // A banner with a sound, for a reward or an achievement. Suppressed during the intro.
    bool show_notice_reward(std::string_view in_text);
    bool show_notice_reward(std::string_view in_title, std::string_view in_text);
    bool show_notice_reward(std::string_view in_title, std::string_view in_text,
                            const ns_reward::reward_data& in_reward, bool in_use_value);
    bool show_notice_reward_succ(std::string_view in_contents, std::string_view in_text,
                                 const ns_reward::reward_data& in_reward);

    // Stays until it is hidden. With a block the player controls nothing meanwhile.
    bool show_notice_loading(bool in_is_show_block);
    bool hide_notice_loading();
    bool is_show_loading_msg() const;
    bool is_loading_blocking() const;

    void hide_notice();  // hides all of the above

    // Called when a story or a loading cover begins: a banner that just came up waits for its end.
    void make_way();

    // Called when a popup has opened or closed. A notice or toast tells something about the screen that it
    // came with, so it ends.
    void screen_changed();

    // A three-second toast for a gain: a text, a reward, or a stat with its value.
    bool show_toast_msg(std::string_view in_text);
    bool show_toast_msg(const ns_reward::reward_data& in_reward);
    bool show_toast_msg(ns_unit::stat_enum::index in_stat, std::string_view in_value);
    bool hide_toast_msg();

    // A tooltip over a point on the screen, closed by a tap anywhere.
    bool show_tooltip(const component* in_what, std::string_view in_text);
    bool show_tooltip(const node* in_what, std::string_view in_text);
    bool hide_tooltip();

  private:
    struct message {
        ns_popup::popup_enum::index what = ns_popup::popup_enum::NONE;
        args line;
        double opened_at = 0, seen_sec = 0;  // real time, and how long it was shown before interruptions
    };

    bool show_toast(args in_line);
    void take_turn(message in_message);
    void open(message in_message);
    void interrupt();
    bool is_place_taken() const;
    static bool is_held_back(const message& in_message);
    static bool replaces(const message& in_message, const message& in_older);
    routine show_waiting();

    message shown_;  // the last one opened
    std::vector<message> waiting_;
    routine_handle turns_;
    bool is_show_loading_msg_ = false, does_loading_block_ = false;
};

}  // namespace ns_notice
