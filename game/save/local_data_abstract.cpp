/*
 * Reads a table's JSON text by name and hands it to the overload that takes text; a missing table
 * is logged and gives false.
 */
#include "game/save/local_data_abstract.h"

#include "engine/assets/content.h"
#include "engine/base/log.h"

namespace local_json_data {

bool local_data_base::load_data() {
    auto text = content::read("tables/" + name_ + ".json");
    return text ? load_data(*text) : tell_fault("is missing");
}

bool local_data_base::tell_fault(std::string_view in_fault) const {
    log_error("local_json_data", "{}.json: {}", name_, in_fault);
    return false;
}

}  // namespace local_json_data
