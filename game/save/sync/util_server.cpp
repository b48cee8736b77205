/*
 * Collects the records for an upload and remembers which state of each was last accepted by the
 * upload queue. upload writes the files, copies the wanted stores and passes them to
 * save_data_connect_mgr, then notes the save counts by which the next copy recognizes unchanged
 * stores. start_copies takes the same kind of snapshot for other callers, compresses it over
 * several frames and leaves those notes alone.
 */
#include "game/save/sync/util_server.h"

#include <algorithm>

#include "game/core/text/util_string.h"
#include "game/save/save_data_interface.h"
#include "game/save/save_data_mgr.h"
#include "game/save/stores/record_info_mgr.h"
#include "game/save/sync/save_data_connect_mgr.h"

namespace ns_save_data {

namespace {

// An empty list and a list containing NONE both stand for all types.
bool is_type_all(const util_server::type_list& in_types) {
    return in_types.empty() || std::ranges::count(in_types, save_data_enum::type::NONE) > 0;
}

}  // namespace

// Named types are always sent. Otherwise only changed ones, and periodically all.
bool util_server::take_changed_only(const type_list& in_types) {
    // Counts 0, 10 and 20 send all and those between send changes. The order of the conditions
    // matters: requests with named types don't advance the count, while a manual save does,
    // although it sends all anyway.
    return is_type_all(in_types) && save_to_server_all_count_++ % SAVE_TO_SERVER_ALL_TERM != 0 &&
           !saves_.is_save_to_server_manual_ing();
}

str_items util_server::copy(const type_list& in_types, bool in_is_changed_only) const {
    str_items copies;
    for (type each : saves_.index_list()) {
        if (!saves_.is_server_save_enable_type(each)) continue;
        if (!is_type_all(in_types) && std::ranges::count(in_types, each) == 0) continue;
        // A store that was never sent has no entry and counts as changed.
        bool is_known = sent_counts_.has_item(each) && sent_counts_.get_item(each) == saves_.save_count(each);
        if (in_is_changed_only && is_known) continue;
        if (std::string text = saves_.get_item(each)->save_to_str(); !text.empty())
            copies.add(each, std::move(text));
    }
    return copies;
}

bool util_server::upload(const type_list& in_types, save_upload in_how) {
    // Writes the files first; if they lagged behind, the next login would prefer the server's copies.
    ns_record::record_info_mgr::instance().save();
    saves_.save_waiting();
    in_how.copies = copy(in_types, take_changed_only(in_types));
    // Taken before the move below. If the queue refuses the upload, no count is noted and the same
    // changes are copied again next time.
    type_list sent = in_how.copies.index_list();
    if (!save_data_connect_mgr::instance().save(std::move(in_how))) return false;
    for (type each : sent) sent_counts_.add(each, saves_.save_count(each));
    return true;
}

// Copies made for other requests don't count as uploaded.
void util_server::start_copies(const type_list& in_types, callback_copies in_callback) {
    copying_ = start(pack(copy(in_types, false), std::move(in_callback)));
}
routine util_server::pack(str_items in_copies, callback_copies in_callback) {
    // The routine owns its copies, since the caller's are gone after the first frame. With no
    // copies the callback is not called.
    for (auto& each : in_copies) {
        each.item = util_string::compress(each.item);
        co_await next_frame();
    }
    if (!in_copies.empty()) in_callback(in_copies);
}

void util_server::reset_sent() {
    sent_counts_.reset();
    // Back at zero, the next request for all types is a full one.
    save_to_server_all_count_ = 0;
}
void util_server::reset() {
    stop_all();
    reset_sent();
}

}  // namespace ns_save_data
