/*
 * Puts the hero on this device next to the one on the server and, if the player confirms, switches
 * to the latter. set_info builds the question and keeps the server's uid, without which it returns
 * false. onConfirmClick erases the local data, puts the sign-in back and hands the kept uid to the
 * session.
 */
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/commerce/sign_in/platform_mgr.h"
#include "game/core/containers/args.h"
#include "game/core/text/markup.h"
#include "game/core/text/util_string.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/net/screens/session_popup.h"
#include "game/net/session/session.h"

namespace ns_network {

// Asks whether to switch to the game account that the sign-in belongs to. Arguments: the nickname on this
// device, the one on the server, and the latter's uid and stage.
class uid_change_confirm_popup : public session_popup {
  public:
    void bind(binder& b) override {
        session_popup::bind(b);
        b.action("onConfirmClick", &uid_change_confirm_popup::onConfirmClick);
    }

    bool set_info(const args& in_args) override {
        uid_server_ = convert_to_type<std::string>(in_args, 2);
        if (uid_server_.empty()) return false;
        auto& lang = lang_mgr::instance();
        auto& info = game_info_mgr::instance();
        // Heroes without a name of their own share one, so the stage tells them apart, or else the player
        // number.
        const auto& stages = ns_stage::stage_mgr::instance();
        const int stage = stages.clamp_stage_beta(ns_stage::stage_info_mgr::instance().last_stage());
        const int stage_server = stages.clamp_stage_beta(convert_to_type<int>(in_args, 3, -1));
        // With stage 12 here and 30 on the server, each name is followed by its stage. If both are
        // 12, or the server's is below 1, the stages say nothing, and each name is followed by its
        // uid.
        const bool is_stage_shown = stage_server >= 1 && stage_server != stage;
        const auto hero = [&](std::string_view in_uid, std::string_view in_nickname, int in_stage) {
            const std::string name = label::plain(info.nickname_view_using(in_uid, in_nickname));
            return name + " " +
                   str_bracket(is_stage_shown ? stages.str_chapter_stage_brief(in_stage)
                                              : util_string::str_uid_seperate(in_uid));
        };
        const std::string desc =
            format_text(lang.get_text("SERVER_DATA_GET_CONFIRM"),
                        hero(info.uid(), convert_to_type<std::string>(in_args, 0), stage),
                        hero(uid_server_, convert_to_type<std::string>(in_args, 1), stage_server));
        // A guest has no sign-in with which to come back to the hero on this device, so only a
        // guest gets the extra warning.
        set_message(desc, info.is_guest() ? str_alert(lang.get_text("LOGOUT_WARNING")) : "");
        return true;
    }

  private:
    void onConfirmClick() {
        auto& info = game_info_mgr::instance();
        auto& platform = ns_platform::platform_mgr::instance();
        // The platform id and the login type are read before the reset and written back after it,
        // so that the sign-in that led here survives. They are copies, since auto doesn't keep a
        // reference.
        auto platform_id = info.platform_id_new();
        auto login_type = platform.login_type();
        game_mgr::instance().reset_data_all({}, {}, false);
        info.set_platform_id_new(platform_id);
        platform.restore_login_type(login_type);
        // The reset is given an empty uid, so the new one must be set after it.
        session::instance().set_new_user(uid_server_);
        hide();
    }

    std::string uid_server_;
};

REGISTER_COMPONENT(ns_network::uid_change_confirm_popup);

}  // namespace ns_network
