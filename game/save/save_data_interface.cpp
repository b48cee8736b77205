/*
 * Builds the stores' common operations on their virtual methods. A load parses the input into a
 * change and then runs it, so unreadable input leaves the store as it was; a save goes to
 * save_data_mgr, which decides whether and when to write.
 */
#include "game/save/save_data_interface.h"

#include "engine/base/log.h"
#include "game/save/save_data_mgr.h"

namespace ns_save_data {

std::vector<const std::type_info*>& store_classes() {
    // Created at the first call, so recording during static initialisation works whatever the
    // order of the source files.
    static std::vector<const std::type_info*> classes;
    return classes;
}

bool save_data_interface::reset() {
    init();
    save(true, true);
    return true;
}

bool save_data_interface::save(bool in_is_direct, bool in_is_force) {
    return save_data_mgr::instance().save_local(*this, in_is_direct, in_is_force);
}

bool save_data_interface::load_from_str(std::string_view in_str, bool in_is_from_server) {
    change read = read_str(in_str, in_is_from_server);
    return read && read();
}

bool save_data_interface::load_from_data(std::string_view in_bytes, bool in_is_from_server) {
    change read = read_data(in_bytes, in_is_from_server);
    return read && read();
}

// Empty input is not an error.
void save_data_interface::report_error(std::string_view in_from, std::string_view in_what,
                                       std::string_view in_error) {
    if (!in_from.empty()) log_error("ns_save_data.saved", "{} error : {}", in_what, in_error);
}

}  // namespace ns_save_data
