/*
 * Opens a session popup chosen by the name of the clicked button. init() loads the German texts
 * and sets up an invented account before the first click. One handler then serves all the buttons:
 * it looks up the sender's node name in a table and passes the popup index and arguments found
 * there to popup_mgr.
 */
#include "engine/scene/binder.h"
#include "engine/scene/node.h"
#include "game/app/game_info_mgr.h"
#include "game/core/containers/args.h"
#include "game/core/enums.h"
#include "game/device/lang/lang_mgr.h"
#include "game/save/stores/record_info_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_network {

// Opens each session popup from a button of that name. In German, which has long words.
class session_samples : public component {
  public:
    void bind(binder& b) override { b.action("onOpenClick", &session_samples::onOpenClick); }

    void init() override {
        auto& texts = lang_mgr::instance();
        // The asset texts are loaded only after init_base() has returned true.
        if (texts.init_base(false, lang_mgr::lang_type::GER))
            texts.init_asset_using_resource(lang_mgr::lang_type::GER);
        game_info_mgr::instance().set_uid("4711081547110815");
        game_info_mgr::instance().set_nickname("Wilhelmine");
        ns_record::record_info_mgr::instance().set_did_nickname_change(true);
    }

  private:
    void onOpenClick(const action_call& in_call) {
        using exception = logic::enums::SERVER_EXCEPTION_TYPE;
        using enum ns_popup::popup_enum::index;
        // A new sample needs a row here and a button node of exactly the same name. The arguments
        // depend on the popup: DISCONNECT gets a text and a flag, SERVER_EXCEPTION the kind of
        // exception and a text, and SAVE_ING nothing. Their order and types must fit what the
        // popup reads.
        const struct {
            std::string_view name;
            ns_popup::popup_enum::index what;
            args opened_with;
        } SAMPLES[] = {
            {"disconnect", DISCONNECT, {"time_out login_req", false}},
            {"ban", SERVER_EXCEPTION, {exception::BAN, "Noch : 02:59:59\nGrund : Käufe wurden erstattet"}},
            {"duplicate", SERVER_EXCEPTION, {exception::DUPLICATE, ""}},
            {"maintenance", SERVER_EXCEPTION, {exception::MAINTENANCE, ""}},
            {"update", UPDATE, {"1.2.0", false}},
            {"update_minor", UPDATE_MINOR, {"1.0.1"}},
            {"terms", SERVICE_TERMS, {}},
            {"take_over", UID_CHANGE_CONFIRM, {"Wilhelmine", "Eberhard", "0815471108154711"}},
            {"save", SAVE_ING, {}},
            {"load", SERVER_LOAD_CONFIRM, {"", "", "2026-03-01 18:30"}},
            {"nickname", NICKNAME_CHANGE, {}},
            {"link", ACCOUNT_MANAGE, {}},
            {"reset", ACCOUNT_RESET, {}},
            {"delete", ACCOUNT_DELETE, {}},
        };
        game_info_mgr::instance().set_is_error(false);  // left by the previous sample
        // The names are all different, so a click opens at most one popup, and a button without a
        // row opens none.
        for (auto& each : SAMPLES) {
            if (each.name == in_call.sender->name())
                ns_popup::popup_mgr::instance().show(each.what, each.opened_with);
        }
    }
};

REGISTER_COMPONENT(ns_network::session_samples);

}  // namespace ns_network
