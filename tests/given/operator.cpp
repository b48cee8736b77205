#include "engine/net/http.h"
#include "engine/scene/prefab.h"
#include "engine/scene/scenes.h"
#include "game/save/save_data_mgr.h"
#include "game/tools/operator/op_tool_settings.h"
#include "server/accounts.h"
#include "server/service.h"
#include "tests/given/given.h"
#include "tests/given/on_server.h"

// op_tool on|off: the next start is a build with both operator switches on, or the game again. The embedded
// server acts as both the live and the development server.
GIVEN(op_tool) {
    auto* service = dynamic_cast<server::service*>(http::backend());
    if (!service) return false;
    const bool is_on = in_words.is_first_of(0, "on", "off");
    service->is_operator_enabled = is_on;
    ns_op_tool::op_tool_settings::current() = {is_on, is_on, "https://live/", "https://dev/"};
    return true;
}

// uploaded_as NICKNAME: the server has the player's current records, under that nickname
GIVEN(uploaded_as) {
    const std::string nickname = in_words.text(0);
    return ns_save_data::save_data_mgr::instance().save_to_server_direct(
               false, ns_save_data::save_data_mgr::instance().index_list()) &&
           on_server([&](server::request& in) {
               in.data.change("UPDATE accounts SET nickname = ? WHERE id = ?", nickname, in.account);
           });
}

// other_account NICKNAME UID [copy_saves]: a second account on the server
GIVEN(other_account) {
    const std::string nickname = in_words.text(0), uid = in_words.text(1);
    const bool has_saves = in_words.has("copy_saves");
    return on_server([&](server::request& in) {
        const int64_t account = server::accounts::make(in).account;
        in.data.change("UPDATE accounts SET nickname = ?, uid = ? WHERE id = ?", nickname, uid, account);
        if (has_saves)
            in.data.change("INSERT INTO saves SELECT ?, name, text FROM saves WHERE account = ?", account,
                           in.account);
    });
}

// developer_popup NAME: instantiates a template of test/ directly, since the popup manager never shows it
GIVEN(developer_popup) {
    const prefab* found = prefab::find("test/" + in_words.text(0));
    node* layer = scenes::find_by_tag("popup_common");
    return found && layer && found->make(*layer);
}
