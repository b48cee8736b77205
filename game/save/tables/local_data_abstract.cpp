/*
 * Reads a table's JSON file by the table's name and hands the text to the row-aware load_data,
 * which comes back here to report errors and to follow language changes.
 */
#include "game/save/tables/local_data_abstract.h"

#include "engine/assets/content.h"
#include "engine/base/log.h"
#include "game/app/game_event_mgr.h"

namespace local_json_data {

namespace {
struct language_listener : owner {
    explicit language_listener(local_data_base& in_table) {
        on(game_event_mgr::instance().event_local_data_str_reset, [&in_table] { in_table.reset_str(); });
    }
};
}  // namespace

void local_data_base::watch_language() {
    // Runs at the end of each successful load, so the null test keeps a reload from subscribing
    // the table twice.
    if (!language_listener_) language_listener_ = std::make_unique<language_listener>(*this);
}

bool local_data_base::load_data() {
    auto text = content::read("tables/" + name_ + ".json");
    return text ? load_data(*text) : report_error("is missing");
}

bool local_data_base::report_error(std::string_view in_error) const {
    log_error("local_json_data", "{}.json: {}", name_, in_error);
    return false;
}

}  // namespace local_json_data
