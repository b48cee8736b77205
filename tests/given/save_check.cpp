#include <map>

#include "engine/base/log.h"
#include "engine/host/play/play_file.h"
#include "engine/scene/scenes.h"
#include "game/net/session/session.h"
#include "game/save/save_data_interface.h"
#include "game/save/save_data_mgr.h"

// Fails a play if the game changes a record and forgets to save() it. A kill would then lose the change, and
// the next upload would leave it out.
static void check_saves() {
    struct record {
        std::string login;  // each loads the records anew, and a long step may hold several
        int save_count;
        std::string bytes;
    };
    static std::map<std::string_view, record> records;  // after the last step

    // Records are loaded until the login is over, and the operator tool saves none.
    const std::string scene = scenes::current();
    if (scene.empty() || scene == "login" || scene == "op_tool") return records.clear();

    for (const auto& each : ns_save_data::save_types()) {
        auto& store = each.own();
        // The play time is saved twice a minute. The dungeons' "new" marks change when they unlock.
        if (store.is_lang() || each.name == "record" || each.name.starts_with("dungeon_")) continue;
        record now{ns_network::session::instance().access_token(),
                   ns_save_data::save_data_mgr::instance().save_count(each.type), store.save_to_data()};
        record& last = records.try_emplace(each.name, now).first->second;
        const bool is_unsaved =
            now.login == last.login && now.save_count == last.save_count && now.bytes != last.bytes;
        // After a fatal error every save() is refused.
        if (is_unsaved && store.save()) log_error("save_check", "{} has changed without a save()", each.name);
        last = std::move(now);
    }
}

static const bool ARE_SAVES_CHECKED = (play_file::after_step = check_saves, true);
