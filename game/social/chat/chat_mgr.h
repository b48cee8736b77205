#pragma once
#include <string>
#include <vector>

#include "game/core/manager.h"
#include "game/social/chat/chat_enum.h"

namespace ns_chat {

struct chat_info;

// The chat's events, its popups and texts, and the timer that polls for the lobby's strip. See
// docs/social.md.
class chat_mgr : public manager<chat_mgr> {
  public:
    using type = chat_enum::type;
    using channel = chat_enum::channel;

    event<> event_add;                                // the server accepted the player's message
    event<const std::string&> event_add_fail;         // this message of the player reached nobody
    folded_event<chat_enum::add_type> event_refresh;  // messages were stored
    event<const chat_info&> event_brief_refresh;      // a poll brought a newer line for the strip
    event<type> event_brief_refresh_using_last;       // the chat screen closed
    event<> event_chat_show;                     // the strip of another chat than the public one was tapped
    event<bool> event_brief_visible;             // shows or hides the strips
    event<node&> event_brief_root_set;           // moves the strips below this node
    event<> event_brief_root_refresh_using_hud;  // asks the stage's HUD to take them
    event<> event_block_refresh;                 // the block list changed
    event<> event_hidden_refresh;                // the player hid the chat, or shows it again
    event<> event_channel_set;

    // Raises event_brief_refresh with the newest message whose sender isn't blocked.
    bool dispatch_brief_refresh(const std::vector<chat_info>& in_messages);

    // ---- the strip's timer. The first poll goes out as given, and then one every REFRESH_TIME_NORMAL.
    enum class first_poll : int { DIRECT, FAST, NORMAL };
    bool start_auto_refresh_timer(type in_type, first_poll in_first = first_poll::DIRECT);
    void stop_auto_refresh_timer(bool in_is_pause);  // unless paused, starts are refused from now on
    bool use_auto_refresh_timer() const { return use_auto_refresh_timer_; }
    void set_use_auto_refresh_timer(bool in_use);  // it stays off while the chat is hidden

    // ---- channels and names
    static channel get_channel(type in_type);
    static channel find_channel_using_system();  // that of the device's language
    static std::string str_channel(channel in_channel);
    static std::string str_channel_brief(channel in_channel);  // "EN"
    static std::string str_name(const chat_info& in_message);  // shortened and coloured

    // ---- popups
    bool show_chat_popup();
    bool show_block_manage();
    bool show_channel_select_popup();
    bool show_report(const chat_info& in_message);

  private:
    void onAutoRefreshTimerComplete(type in_type, first_poll in_first);

    bool use_auto_refresh_timer_ = true;
};

}  // namespace ns_chat
