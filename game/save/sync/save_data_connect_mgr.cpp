/*
 * Keeps uploads in a queue and sends them from the front, and fetches the server's copies for the
 * login or for a caller. An upload enters through save, is compressed copy by copy, waits until
 * the files are written and goes to the transport; onSaveAns removes it and starts the next one.
 * If sending is refused, a timer runs the same path again. A downloaded answer is parsed into
 * texts by type and goes to util_recent_state or to the caller's callback. reset empties the queue
 * and makes late answers harmless by number and flag.
 */
#include "game/save/sync/save_data_connect_mgr.h"

#include "engine/base/texts.h"
#include "engine/storage/storage.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/core/text/util_string.h"
#include "game/core/time/delay_timer_helper.h"
#include "game/core/time/time_mgr.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/ip_info_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/session.h"
#include "game/net/session/util_network.h"
#include "game/save/save_data_mgr.h"
#include "game/save/stores/record_info_mgr.h"
#include "game/save/sync/save_data_auto_mgr.h"
#include "game/save/sync/util_recent_state.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

namespace packet_enum = ns_network::packet_enum;
using lib_network::http_connect_mgr;
using lib_network::response;
using ns_delay_timer::delay_timer_helper;
using ns_network::session;
using ns_popup::popup_enum;

CREATE_MANAGER(ns_save_data::save_data_connect_mgr)

namespace ns_save_data {

namespace {

constexpr std::string_view TIMER_ID_SAVE_RETRY = "save_data_server_retry";

}  // namespace

// ---- uploads

bool save_data_connect_mgr::is_save_enable() const {
    // Asked when an upload is queued and again just before it is sent, because a reset, a relogin
    // or one of these popups can begin while the copies are being compressed.
    auto& popups = ns_popup::popup_mgr::instance();
    const auto& login = session::instance();  // the old scene outlives a relogin for a moment
    return save_data_mgr::instance().is_process_local_enable() && !login.is_reset_ing() &&
           !login.is_between_logins() && !popups.is_show(popup_enum::index::ACCOUNT_RESET) &&
           !popups.is_show(popup_enum::index::ACCOUNT_DELETE);
}

bool save_data_connect_mgr::save(save_upload in_upload) {
    if (!is_save_enable() || in_upload.copies.empty()) return false;
    if (save_queue_count() >= ITEM_COUNT_MAX) {
        // The first may be in flight. The second's records move to the third, unless that has newer ones.
        auto& third = uploads_[2].what.copies;
        // Compression touches just the front of the queue, so both uploads still hold plain text
        // and their copies can be mixed. If the second has types A and B and the third has B, the
        // third receives A and keeps its own B.
        for (auto& [type, copy] : uploads_[1].what.copies) {
            if (!third.has_item(type)) third.add(type, std::move(copy));
        }
        uploads_.erase(uploads_.begin() + 1);
    }
    // Read before the move below, which hands the upload over to the queue.
    bool is_urgent = in_upload.is_urgent;
    uploads_.push_back({++last_number_, std::move(in_upload)});
    is_urgent ? send_now() : send_next();
    return true;
}

void save_data_connect_mgr::send_next() {
    // A running routine takes the front upload by itself, so a second one is not started beside
    // it.
    if (!uploads_.empty() && !packing_.is_running()) packing_ = start(pack_and_send());
}
void save_data_connect_mgr::send_now() {
    // Stopping the routine midway loses no work: packed tells how many copies are done, and the
    // loop goes on from there within this frame.
    stop(packing_);
    while (pack_one()) {
    }
    save_data_mgr::instance().save_now();
    send_first();
}

// Compressing all records takes longer than one frame. Then the files have to be on disk: after a kill, a
// copy that is ahead of them would look like another device's.
routine save_data_connect_mgr::pack_and_send() {
    while (pack_one()) co_await next_frame();
    // The number is taken once, after compression, so writes that are requested later don't
    // prolong the wait.
    const int write = save_data_mgr::instance().last_write();
    while (!storage::is_done(write)) co_await next_frame();
    send_first();
}
bool save_data_connect_mgr::pack_one() {
    auto& first = uploads_.front();
    if (first.packed == first.what.copies.count()) return false;
    // The copy is replaced in place, so packed has to advance exactly once for each; a copy
    // compressed twice could not be read after one decompression. With three copies packed goes
    // from 0 to 3, and the fourth call returns false. A retry therefore compresses nothing again.
    std::string& copy = first.what.copies.begin()[first.packed++].item;
    copy = util_string::compress(copy);
    return true;
}

// The transport refuses it while the previous upload is in flight; that one's response, or a timer, sends it.
void save_data_connect_mgr::send_first() {
    // The upload stays at the front until its response arrives, so the retry finds it ready to
    // send. If the queue has been emptied by then, send_next does nothing.
    if (is_save_enable() && send(uploads_.front())) return;
    delay_timer_helper::instance().start_using_sec(TIMER_ID_SAVE_RETRY, SAVE_RETRY_DELAY, true, *this,
                                                   [this] { send_next(); });
}

bool save_data_connect_mgr::send(const pending_upload& in_upload) {
    auto fields = session::instance().make_fields();
    for (auto& [type, copy] : in_upload.what.copies)
        fields.add_item(save_data_mgr::instance().str_name_for_server(type), copy);
    // The callback keeps the number instead of a reference, because the upload may have left the
    // queue when the answer comes.
    return http_connect_mgr::instance().send(
        packet_enum::SAVE_REQ, fields,
        {this,
         [this, number = in_upload.number](const response& in_response) { onSaveAns(number, in_response); }},
        {.unique = true, .resend = in_upload.what.is_resend_enable});
}

void save_data_connect_mgr::onSaveAns(int in_number, const response& in_response) {
    // Numbers go on rising across reset, so an answer from before it can't match an upload queued
    // afterwards.
    if (uploads_.empty() || uploads_.front().number != in_number) return;
    auto& saves = save_data_mgr::instance();
    bool is_manual = uploads_.front().what.is_manual;
    // Cleared before the event below is considered, so a manual upload raises the event for
    // itself.
    if (is_manual) saves.set_is_save_to_server_manual_ing(false);
    if (!in_response.is_ok()) {
        ns_popup::popup_mgr::instance().hide(popup_enum::index::SAVE_ING);
        session::instance().disconnect("onSaveAns");
        return;
    }
    // Copied out because pop_front destroys the upload that holds it. It is called last, when the
    // queue has already moved on.
    const auto on_saved = uploads_.front().what.on_saved;
    uploads_.pop_front();
    // A retry may have started the routine again while the request was in flight. If it kept
    // running, send_next below would not start one for the next upload.
    stop(packing_);  // it was for this upload
    ns_record::record_info_mgr::instance().save();
    // During a manual save, other uploads raise no event.
    if (!saves.is_save_to_server_manual_ing()) game_event_mgr::instance().event_save_to_server_succ.raise();
    send_next();
    on_saved();
}

void save_data_connect_mgr::give_up_manual() {
    // The uploads keep their place in the queue. Without is_manual their answers leave the manual
    // state of save_data_mgr alone.
    for (auto& each : uploads_) {
        each.what.is_manual = false;
        each.what.on_saved = {};
    }
}

void save_data_connect_mgr::reset() {
    delay_timer_helper::instance().remove_item_using_sec(TIMER_ID_SAVE_RETRY);
    // An answer to a load still under way is ignored from now on by onLoadAns.
    is_load_send_ = false;
    stop(packing_);
    uploads_.clear();
    auto& saves = save_data_mgr::instance();
    saves.server().reset();
    if (saves.is_save_to_server_manual_ing()) {
        saves.set_is_save_to_server_manual_ing(false);
        ns_popup::popup_mgr::instance().hide(popup_enum::index::SAVE_ING);
    }
    save_data_auto_mgr::instance().reset();
}

// ---- downloads

bool save_data_connect_mgr::send_load(bool in_is_resend_enable, lib_network::callback_with_obj in_callback) {
    auto fields = session::instance().make_fields();
    fields.add_item("utc", ns_time::time_mgr::utc_offset());
    return http_connect_mgr::instance().send(packet_enum::LOAD_REQ, fields, std::move(in_callback),
                                             {.unique = true, .resend = in_is_resend_enable});
}

bool save_data_connect_mgr::load(bool in_is_resend_enable) {
    is_load_send_ = true;
    return send_load(in_is_resend_enable, {this, &save_data_connect_mgr::onLoadAns});
}

void save_data_connect_mgr::onLoadAns(const response& in_response) {
    // The flag is taken and cleared in one step, so one load leads to at most one decision.
    if (!std::exchange(is_load_send_, false)) return;
    if (in_response.is_ok()) {
        // Element 2 holds the login count, 3 the save time and 4 the state; the copies follow
        // after element 4. A failed answer ends the session just in the login scene, and elsewhere
        // play continues.
        util_recent_state::check_load({load_str_data(in_response, LOAD_ANS_STR_INDEX), in_response.number(2),
                                       in_response.text(3),
                                       static_cast<save_data_enum::db_state>(in_response.number(4, 0))});
    } else if (ns_scene::scene_mgr::instance().is_current_scene_login()) {
        session::instance().disconnect("load_ans_fail");
    }
}

bool save_data_connect_mgr::load_fresh(callback_load_fresh in_callback) {
    if (!in_callback) return false;
    // A failed answer gives the same empty result as a server without copies, so the callback
    // can't tell the two apart. is_load_send_ is not involved, and reset does not hold this answer
    // back.
    return send_load(false, {this, [in_callback](const response& in_response) {
                                 in_callback(in_response.is_ok()
                                                 ? load_str_data(in_response, LOAD_ANS_STR_INDEX)
                                                 : str_items());
                             }});
}

str_items save_data_connect_mgr::load_str_data(const response& in_response, int in_index) {
    str_items texts;
    if (in_index < 0) return texts;
    // The elements come in pairs of name and compressed text. A pair with an unknown name, or with
    // text that is empty or can't be decompressed, is left out without failing the others.
    for (auto& pair : util_network::retrieve_packet(in_response, 2, in_index)) {
        auto type = save_data_mgr::instance().get_type(pair.text(0));
        auto text = util_string::decompress(pair.text(1));
        if (type != save_data_enum::type::NONE && text && !text->empty()) texts.add(type, *std::move(text));
    }
    return texts;
}

void save_data_connect_mgr::onSendDataLog(const str_items& in_summaries) {
    constexpr std::string_view PACKET = ns_network::packet_enum::DATA_LOG_SET_REQ;
    if (!is_save_enable() || in_summaries.empty()) return;
    const std::string url = lib_network::ip_info_mgr::instance().pop_full_ip();
    if (url.empty()) return;
    auto fields = ns_network::session::instance().make_fields();
    for (const auto& [type, summary] : in_summaries)
        fields.add_item(save_data_mgr::instance().str_name_for_server(type), summary);
    // Summaries go out uncompressed and outside the upload queue, with an empty callback, so
    // nothing here reacts to the answer.
    lib_network::http_connect_mgr::instance().send_with_url_direct(PACKET, replaced(url, "{0}", PACKET),
                                                                   fields, {}, {.unique = true});
}

}  // namespace ns_save_data
