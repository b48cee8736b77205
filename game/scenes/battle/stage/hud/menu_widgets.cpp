// The lobby's menu, and red dots for the buttons at the top of the screen. Only templates name these classes.
#include "engine/scene/binder.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/core/node_helpers.h"
#include "game/social/mail/message_box_connect_mgr.h"
#include "game/social/mail/message_box_info_mgr.h"
#include "game/social/mail/message_box_mgr.h"
#include "game/ui/alarms/alarm_checker_abstract.h"
#include "game/ui/effects/ui_fade.h"

namespace ns_scene_game {

// Follows event_menu_visible, with a fade if it has one.
class menu : public component {
  public:
    void bind(binder& b) override {
        b.optional_part("fade", fade_);
        b.action("onCloseClick", &menu::onCloseClick);
    }

    void listen() override {
        // The menu switches off its own node, so it must go on listening while inactive or it
        // would never hear the event that shows it again.
        listen_while_inactive();
        on(game_event_mgr::instance().event_menu_visible, &menu::onMenuVisible);
    }

  private:
    // A request to show is ignored while the open menu part is one that hides the menu. A request
    // to hide always goes through.
    void onMenuVisible(bool in_is_visible, bool in_is_tween) {
        if (in_is_visible && game_info_mgr::is_menu_hide_part(game_info_mgr::instance().current_menu_part()))
            return;
        // The fade's return value tells whether it has taken over the change. Without a fade part,
        // without a tween, or when the fade declines, the node is switched directly.
        const bool is_fading = fade_ && in_is_tween && (in_is_visible ? fade_->show() : fade_->hide());
        if (!is_fading) body().set_active(in_is_visible);
    }

    // Asks for the open menu part to be closed; the menu's own visibility is left to
    // event_menu_visible.
    void onCloseClick() { game_event_mgr::instance().event_part_menu_hide.raise(); }

    ref<ui_fade> fade_;
};
REGISTER_COMPONENT(ns_scene_game::menu);

// Folds a panel of further buttons in and out. No template uses it.
class btn_menu : public component {
  public:
    void bind(binder& b) override {
        b.part("arrow_down", game_obj_arrow_down_);
        b.part("arrow_up", game_obj_arrow_up_);
        b.part("open", game_obj_open_);
        b.action("onArrowDownClick", &btn_menu::onArrowDownClick);
        b.action("onArrowUpClick", &btn_menu::onArrowUpClick);
    }

    // Starts folded, whatever the template's nodes look like.
    void init() override { set_is_down(false); }

  private:
    void onArrowDownClick() { set_is_down(true); }
    void onArrowUpClick() { set_is_down(false); }

    // Exactly one arrow shows at a time. A click on the down arrow hides it and shows the up arrow
    // together with the panel; the up arrow reverses this.
    void set_is_down(bool in_is_down) {
        set_visible_obj(game_obj_arrow_down_, !in_is_down);
        set_visible_obj(game_obj_arrow_up_, in_is_down);
        set_visible_obj(game_obj_open_, in_is_down);
    }

    ref<node> game_obj_arrow_down_, game_obj_arrow_up_, game_obj_open_;
};
REGISTER_COMPONENT(ns_scene_game::btn_menu);

// Closes the open menu part; it has another look while one is open. No template uses it.
class btn_lobby : public component {
  public:
    void bind(binder& b) override {
        b.part("go_lobby", game_obj_go_lobby_);
        b.part("normal", game_obj_normal_);
        b.action("onClick", &btn_lobby::onClick);
    }

    // Changes made while the button is inactive are not listened for, so became_active() reads the
    // current part again.
    void listen() override { on(game_event_mgr::instance().event_part_menu_changed, &btn_lobby::refresh); }
    void became_active() override { refresh(); }

  private:
    // Reads the open part from game_info_mgr each time and keeps no copy, so exactly one of the
    // two looks shows after every call.
    void refresh() {
        const bool is_part_open =
            game_info_mgr::instance().current_menu_part() != game_info_mgr::part_type::NONE;
        set_visible_obj(game_obj_go_lobby_, is_part_open);
        set_visible_obj(game_obj_normal_, !is_part_open);
    }

    void onClick() { game_event_mgr::instance().event_part_menu_hide.raise(); }

    ref<node> game_obj_go_lobby_, game_obj_normal_;
};
REGISTER_COMPONENT(ns_scene_game::btn_lobby);

// Red dot for the mailbox. Three different mail events are passed on as the single event_refresh,
// and the dot's type is worked out anew each time alarm_type() is asked.
class alarm_checker_mail_box : public ns_alarm::alarm_checker_abstract {
  public:
    void listen() override {
        auto& mail = ns_message_box::message_box_mgr::instance();
        on(mail.event_count_refresh, [this] { event_refresh.raise(); });
        on(mail.event_refresh, [this] { event_refresh.raise(); });
        on(mail.event_record_refresh, [this] { event_refresh.raise(); });
    }

    // The list is empty while it is being fetched, so the previous result is kept until then.
    ns_alarm::alarm_enum::type alarm_type() const override {
        // During a fetch the last answer is repeated, so the dot does not flicker off and on. A
        // finished list replaces it at the next call.
        if (ns_message_box::message_box_connect_mgr::instance().is_message_get_send()) return type_backup_;
        const auto& mailbox = ns_message_box::message_box_info_mgr::instance();
        // Either count is enough: one alarm with an empty list lights the dot, and so does one
        // message without an alarm.
        const bool has_mail = mailbox.alarm_count() >= 1 || mailbox.count() >= 1;
        return type_backup_ =
                   has_mail ? ns_alarm::alarm_enum::type::REWARD : ns_alarm::alarm_enum::type::NONE;
    }

  private:
    // Mutable because alarm_type() is const but has to remember its answer. Until the first list
    // has been read, it is NONE.
    mutable ns_alarm::alarm_enum::type type_backup_ = ns_alarm::alarm_enum::type::NONE;
};
REGISTER_COMPONENT(ns_scene_game::alarm_checker_mail_box);

// Red dot for the options button, lit while a stamp reward from the ads can be taken. It keeps no
// state, so each call reflects the ad manager at that moment.
class alarm_checker_option : public ns_alarm::alarm_checker_abstract {
  public:
    void listen() override {
        on(ns_ad::ad_mgr::instance().event_stamp_refresh, [this] { event_refresh.raise(); });
    }

    ns_alarm::alarm_enum::type alarm_type() const override {
        const bool has_reward = ns_ad::ad_mgr::instance().is_stamp_reward_take_enable();
        return has_reward ? ns_alarm::alarm_enum::type::REWARD : ns_alarm::alarm_enum::type::NONE;
    }
};
REGISTER_COMPONENT(ns_scene_game::alarm_checker_option);

}  // namespace ns_scene_game
