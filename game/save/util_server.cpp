/*
 * Turns the stores of the save into uploads: copies their text, compresses it and hands it to
 * save_data_connect_mgr, or to a callback for other destinations. For each type it remembers the
 * save count that was last sent, so that a request for all types can leave out unchanged stores.
 * Every upload carries the counts read at copy time, and set_sent() or reset_sent() later takes
 * them from there.
 */
#include "game/save/util_server.h"

#include <algorithm>

#include "game/core/util_string.h"
#include "game/save/save_data_connect_mgr.h"
#include "game/save/save_data_interface.h"
#include "game/save/save_data_mgr.h"

namespace ns_save_data {

namespace {

bool is_type_all(const util_server::type_list& in_types) {
    // One NONE anywhere in the list means all types, even beside named ones.
    return in_types.empty() || std::ranges::count(in_types, save_data_enum::type::NONE) > 0;
}

}  // namespace

// Named types always go. Who asks for all sends what changed, and everything from time to time.
bool util_server::take_changed_only(const type_list& in_types) {
    // The counter advances only for requests for all types, because && stops earlier for named
    // ones. It is tested before it is raised, so the first such request after a reset sees 0 and
    // sends everything.
    return is_type_all(in_types) && save_to_server_all_count_++ % SAVE_TO_SERVER_ALL_TERM != 0 &&
           !saves_.is_save_to_server_manual_ing();
}

save_upload util_server::copy(const type_list& in_types, bool in_is_changed_only) const {
    save_upload made;
    for (type each : saves_.index_list()) {
        if (!saves_.is_server_save_enable_type(each)) continue;
        if (!is_type_all(in_types) && std::ranges::count(in_types, each) == 0) continue;
        int count = saves_.save_count(each);
        // Last sent at count 5 and still at 5: skipped. At 6, or with no entry for the type:
        // copied.
        if (in_is_changed_only && sent_counts_.has_item(each) && sent_counts_.get_item(each) == count)
            continue;
        // An empty text means there is nothing to write, as with the opponent's store in
        // team_saved, so the type gets neither a copy nor a count.
        if (std::string text = saves_.get_item(each)->save_to_str(); !text.empty()) {
            made.copies.add(each, std::move(text));
            made.save_counts.add(each, count);
        }
    }
    return made;
}

// Takes the upload by value because the routine lives on over several frames after its caller has
// returned. One text is compressed per frame to spread the cost.
routine util_server::pack(save_upload in_upload, std::function<void(save_upload&)> in_done) {
    for (auto& [type, text] : in_upload.copies) {
        text = util_string::compress(text);
        co_await next_frame();
    }
    in_done(in_upload);
}

void util_server::start_upload(const type_list& in_types, bool in_is_resend_enable, bool in_is_manual) {
    // The texts are copied right away and only the compression is spread out, so saves made in the
    // meantime do not mix into this upload.
    save_upload made = copy(in_types, take_changed_only(in_types));
    made.is_resend_enable = in_is_resend_enable;
    made.is_manual = in_is_manual;
    start(pack(std::move(made), [this](save_upload& in_upload) {
        // Read before the move below, which may leave the upload empty.
        bool is_manual = in_upload.is_manual;
        if (!save_data_connect_mgr::instance().save(std::move(in_upload)) && is_manual)
            saves_.save_to_server_fail("refused");
    }));
}

bool util_server::upload_now(const type_list& in_types, bool in_is_resend_enable) {
    // Compresses everything within this call, without waiting for frames, so that the caller gets
    // the answer of save() directly.
    save_upload made = copy(in_types, take_changed_only(in_types));
    made.is_resend_enable = in_is_resend_enable;
    for (auto& each : made.copies) each.item = util_string::compress(each.item);
    return save_data_connect_mgr::instance().save(std::move(made));
}

// What goes elsewhere says nothing about what the server has.
void util_server::start_copies(const type_list& in_types, callback_copies in_callback) {
    start(pack(copy(in_types, false), [in_callback](save_upload& in_upload) {
        if (!in_upload.copies.empty()) in_callback(in_upload.copies);
    }));
}

void util_server::set_sent(const save_upload& in_upload) {
    // Uses the counts from the copy, not the current ones: a store copied at 5 and since saved at
    // 6 still counts as changed.
    for (auto& [type, count] : in_upload.save_counts) sent_counts_.add(type, count);
}
void util_server::reset_sent(const save_upload& in_upload) {
    // Without an entry the type counts as changed, so the next request that covers it sends it
    // again.
    for (auto& each : in_upload.save_counts) sent_counts_.remove(each.key);
}
void util_server::reset_sent() {
    sent_counts_.reset();
    save_to_server_all_count_ = 0;
}
void util_server::reset() {
    stop_all();
    reset_sent();
}

}  // namespace ns_save_data
