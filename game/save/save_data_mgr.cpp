/*
 * Keeps the player's stores, in table order, in step with their local files and the server's
 * copies. A store's save() marks its item as waiting, and write() later serialises the waiting
 * items that is_writable() allows and hands them over in one batch. The flags is_read and is_new
 * record what read() found on disk. The did_save_properly mark says whether the local files can be
 * relied on; while it is false, server-bound stores are not written. init() must come first, since
 * it creates files_ and registers the stores.
 */
#include "game/save/save_data_mgr.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/host/window.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/core/time/delay_timer_helper.h"
#include "game/device/lang/lang_mgr.h"
#include "game/net/session/session.h"
#include "game/save/logs/log_reserve_info_mgr.h"
#include "game/save/save_data_interface.h"
#include "game/save/sync/save_data_auto_mgr.h"
#include "game/save/sync/save_data_connect_mgr.h"
#include "game/save/sync/save_data_info_mgr.h"
#include "game/save/sync/util_recent_state.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

using ns_delay_timer::delay_timer_helper;
using ns_popup::popup_enum;

CREATE_MANAGER(ns_save_data::save_data_mgr)

namespace ns_save_data {

namespace {

constexpr std::string_view TIMER_ID_SAVE_MANUAL = "save_to_server_manual";

std::string save_file_name(const save_type& in_type) { return format_text("save_data_{}.dat", in_type.name); }

save_data_info_mgr& save_marks() { return save_data_info_mgr::instance(); }

}  // namespace

// ---- the registry

void save_data_mgr::init() {
    files_.emplace();
    for (auto& each : save_types()) init_item(each.type, each.own());
    for (auto& each : enemy_save_types()) init_item_enemy(each.type, each.enemy());
    // A server-bound file on disk means a known player. With this noted, is_writable() can hold
    // back start states until the login.
    awaits_login_ = std::ranges::any_of(items_, [this](const item& each) {
        return each.what->is_for_server && files_->has(save_file_name(*each.what));
    });
    read(*find(type::SAVE_DATA_INFO));  // before anything can overwrite it
    if (files_->was_broken()) save_marks().set_did_save_properly(false);
    // Without the mark it is open whether the local or the server's state counts, and save_all()
    // refuses until keep_state() or reset_all() settles it.
    is_undecided_ = !save_marks().did_save_properly();
    on(window::event_pause, [this] { save_now(); });  // a phone may kill a paused app
}

bool save_data_mgr::init_item(type in_type, save_data_interface& in_store) {
    auto types = save_types();
    auto what = std::ranges::find(types, in_type, &save_type::type);
    if (what == types.end() || find(in_type)) return false;
    // Items point into the table, so comparing addresses finds the place by table order, whatever
    // the order of registration; a replaced store gets its old place back.
    auto behind = std::ranges::find_if(items_, [&](const item& each) { return each.what > &*what; });
    items_.insert(behind, {&*what, &in_store});
    return true;
}

bool save_data_mgr::replace_item(type in_type, save_data_interface& in_store) {
    std::erase_if(items_, [&](const item& each) { return each.what->type == in_type; });
    return init_item(in_type, in_store);
}

bool save_data_mgr::init_item_enemy(type in_type, save_data_interface& in_store) {
    if (get_item_enemy(in_type)) return false;
    items_enemy_.push_back({in_type, &in_store});
    return true;
}

save_data_mgr::item* save_data_mgr::find(type in_type) {
    for (auto& each : items_) {
        if (each.what->type == in_type) return &each;
    }
    return nullptr;
}
const save_data_mgr::item* save_data_mgr::find(type in_type) const {
    return const_cast<save_data_mgr*>(this)->find(in_type);
}

save_data_interface* save_data_mgr::get_item(type in_type) const {
    auto* found = find(in_type);
    return found ? found->store : nullptr;
}
save_data_interface* save_data_mgr::get_item_enemy(type in_type) const {
    auto found = std::ranges::find(items_enemy_, in_type, &enemy_item::what);
    return found == items_enemy_.end() ? nullptr : found->store;
}
save_data_interface* save_data_mgr::get_item(team_type in_team, type in_type) const {
    if (in_team == team_type::MY_TEAM) return get_item(in_type);
    return in_team == team_type::ENEMY_TEAM ? get_item_enemy(in_type) : nullptr;
}

save_data_mgr::type_list save_data_mgr::index_list() const {
    type_list types;
    for (auto& each : items_) types.push_back(each.what->type);
    return types;
}

std::string_view save_data_mgr::str_name_for_server(type in_type) const {
    auto* found = find(in_type);
    return found && found->what->is_for_server ? found->what->name : std::string_view();
}
save_data_mgr::type save_data_mgr::get_type(std::string_view in_server_name) const {
    for (auto& each : items_) {
        if (each.what->is_for_server && each.what->name == in_server_name) return each.what->type;
    }
    return type::NONE;
}
int save_data_mgr::save_count(type in_type) const {
    auto* found = find(in_type);
    return found ? found->save_count : 0;
}

std::vector<std::string> save_data_mgr::unlisted_stores() const {
    std::vector<std::string> unlisted;
    for (const std::type_info* each : store_classes()) {
        // The typeid of the dereferenced store is that of its actual class, which is what was
        // recorded. Own and enemy items both count as listed.
        auto holds_it = [each](auto& in_item) { return typeid(*in_item.store) == *each; };
        if (std::ranges::none_of(items_, holds_it) && std::ranges::none_of(items_enemy_, holds_it))
            unlisted.emplace_back(each->name());
    }
    return unlisted;
}

bool save_data_mgr::reset_all() {
    util_server_.reset_sent();
    is_undecided_ = awaits_login_ = false;
    // A store's reset() asks for a direct, forced save. Gathering turns these into waiting marks,
    // so no file is written from a half-reset set; the next write takes them together.
    is_gathering_ = true;
    for (auto& each : items_) each.store->reset();
    is_gathering_ = false;
    return !items_.empty();
}
bool save_data_mgr::reset_all_enemy() {
    // These stores have no entry in items_, so the save inside reset() is refused and writes
    // nothing.
    for (auto& each : items_enemy_) each.store->reset();
    return !items_enemy_.empty();
}

// ---- writing

void save_data_mgr::end_without_disk(std::string_view in_reason) {
    ns_network::session::instance().disconnect(lang_mgr::instance().get_text("SAVE_DISK_FAIL"),
                                               {.shows_reason = true, .log_reason = in_reason});
}

bool save_data_mgr::is_process_local_enable() const {
    return !game_info_mgr::instance().is_error() && !game_mgr::instance().did_quit();
}

bool save_data_mgr::save_local(save_data_interface& in_store, bool in_is_direct, bool in_is_force) {
    auto found = std::ranges::find(items_, &in_store, &item::store);
    if (found == items_.end()) return false;
    if (!in_is_force && (!is_process_local_enable() || ns_network::session::instance().is_reset_ing()))
        return false;
    ++found->save_count;
    found->is_waiting = true;
    found->is_read |= in_is_force;  // a forced save may overwrite an unread file
    if (in_is_direct) {
        if (!is_gathering_) onSaveLocal();
        return true;
    }
    // The timer is per store, but onSaveLocal() writes whatever is waiting: if three stores change
    // at the same moment, the first timer writes all three and the other two find nothing to do.
    return delay_timer_helper::instance().start_using_sec(format_text("save_{}", found->what->name),
                                                          save_data_enum::SAVE_DELAY, true, *this,
                                                          [this] { onSaveLocal(); });
}

// Play must not continue if progress can't be saved. A failed write is retried once, blocking the frame.
void save_data_mgr::onSaveLocal() {
    // During a manual upload the items stay waiting; set_is_save_to_server_manual_ing(false)
    // writes them.
    if (is_save_to_server_manual_ing_ || !is_process_local_enable()) return;
    if (std::ranges::none_of(items_, &item::is_waiting)) return;  // already written with another store
    bool had_failed = files_->has_failed();
    save_waiting();
    if (ns_scene::scene_mgr::instance().is_current_scene_login()) return;
    // Evaluated after the write, which clears is_waiting on what it took: a server-bound item
    // still waiting was refused by is_writable() and would stay unwritten while play goes on.
    bool is_stuck = !save_marks().did_save_properly() && std::ranges::any_of(items_, [](const item& each) {
        return each.is_waiting && each.what->is_for_server;
    });
    if (is_stuck || (had_failed && !files_->finish())) end_without_disk("save_properly");
}

void save_data_mgr::write_together(const std::function<void()>& in_changes) {
    // An inner call finds true here, puts true back and doesn't write; the outermost finds false
    // and writes once for all the changes.
    const bool is_nested = std::exchange(is_gathering_, true);
    in_changes();
    is_gathering_ = is_nested;
    if (!is_nested) onSaveLocal();
}

void save_data_mgr::save_waiting() {
    if (!is_gathering_ && is_process_local_enable()) write(false);
}
bool save_data_mgr::save_now() {
    if (is_gathering_) {
        log_error("ns_save_data.save_data_mgr", "save_now can't write inside write_together");
        return false;
    }
    save_waiting();
    return files_->finish();
}

bool save_data_mgr::save_all(bool in_is_waiting) {
    if (!is_process_local_enable() || is_undecided_) return false;
    is_gathering_ = true;
    save_marks().set_did_save_properly(true);  // written together with the files that it vouches for
    is_gathering_ = false;
    bool is_whole = write(true);
    // finish() stands first so that it is called even when a store failed to serialise. If the
    // caller doesn't wait, true says nothing about the disk.
    return (!in_is_waiting || files_->finish()) && is_whole;
}

bool save_data_mgr::write(bool in_is_all) {
    const bool is_login = ns_scene::scene_mgr::instance().is_current_scene_login();
    save_files::files files;
    bool is_whole = true;
    for (auto& each : items_) {
        bool is_wanted = each.is_waiting || (in_is_all && !each.store->is_lang());
        // A refused item keeps is_waiting, so a later write takes it once is_writable() allows it.
        if (!is_wanted || !is_writable(each)) continue;
        each.is_waiting = false;
        if (each.save_count > 0 && !is_login) each.is_new = false;  // it now holds progress of its own
        std::string bytes = each.store->save_to_data();
        if (bytes.empty()) {
            log_error("ns_save_data.util_save", "save error : {}", each.what->name);
            is_whole = false;
        } else if (size_t hash = std::hash<std::string>()(bytes); hash != each.written) {
            // A state with the same hash as the last one read or handed over is skipped, so a full
            // write leaves unchanged files alone.
            each.written = hash;
            files.emplace(save_file_name(*each.what), std::move(bytes));
        }
    }
    files_->write(std::move(files));
    // One store without bytes makes the set incomplete, so the mark is withdrawn, even if
    // save_all() has just set it.
    if (!is_whole) save_marks().set_did_save_properly(false);
    return is_whole;
}

// An unread file may hold more than memory does, and after a damaged file the server's copies take
// precedence. A known player's missing file stays missing until the login: if the start state took its place,
// the next start would see nothing to restore.
bool save_data_mgr::is_writable(const item& in_item) const {
    if (in_item.store->is_lang()) return true;
    // Local-only stores need nothing but is_read, and so can be written while the mark is false.
    if (!in_item.is_read || !in_item.what->is_for_server) return in_item.is_read;
    // Say HERO's file is missing though other server-bound files exist: in the login scene the
    // store is new and withheld, and after clear_new_marks() or in a later scene it can be
    // written.
    const bool may_be_restored =
        in_item.is_new && awaits_login_ && ns_scene::scene_mgr::instance().is_current_scene_login();
    return save_marks().did_save_properly() && !may_be_restored;
}

bool save_data_mgr::keep_state() {
    // Memory now counts as the truth: is_read lets it replace files that were unread or damaged,
    // and save_all() would refuse with is_undecided_ still set.
    for (auto& each : items_) each.is_read = true;
    is_undecided_ = awaits_login_ = false;
    return save_all();
}

// ---- reading

save_data_mgr::found save_data_mgr::read(item& inout_item) {
    if (inout_item.is_waiting && inout_item.is_read) return found::FILE;  // memory is newer than the file
    std::string name = save_file_name(*inout_item.what);
    auto bytes = files_->read(name);
    if (bytes && inout_item.store->load_from_data(*bytes, false)) {
        inout_item.is_read = true;
        inout_item.is_new = false;
        inout_item.written = std::hash<std::string>()(*bytes);
        return found::FILE;
    }
    inout_item.written = 0;  // so that an unchanged state is written again
    // A file that exists but gave no bytes counts as broken, not as missing; otherwise a start
    // state could take its place.
    if (!bytes && !files_->has(name)) {
        inout_item.is_read = inout_item.is_new = true;
        return found::NOTHING;
    }

    log_error("ns_save_data.util_load", "{} is broken", name);
    bool is_mark = inout_item.what->type == type::SAVE_DATA_INFO;
    if (is_mark) inout_item.is_read = true;  // it may be overwritten
    // One damaged server-bound file puts the whole local set in doubt: is_undecided_ stops
    // save_all(), and the false mark stops writes of server-bound stores.
    if (is_mark || inout_item.what->is_for_server) {
        is_undecided_ = true;
        save_marks().set_did_save_properly(false);
        // If the false mark can't be brought to disk, a damaged store file stays in place and its
        // item unread, so the next start meets it again.
        if (is_mark || !files_->finish()) return found::BROKEN;
    }
    // Only after the mark is written: otherwise the next start would see a missing file and assume a new
    // player.
    inout_item.is_read = files_->set_aside(name) || !inout_item.what->is_for_server;
    return found::BROKEN;
}

bool save_data_mgr::load(type in_type) {
    item* found = find(in_type);
    return found && is_process_local_enable() && read(*found) == found::FILE;
}

bool save_data_mgr::load_all(const type_list& in_except) {
    if (!is_process_local_enable()) return false;
    bool was_any = false;
    for (auto& each : items_) {
        if (each.store->is_lang() || std::ranges::count(in_except, each.what->type) > 0) continue;
        auto what = read(each);
        was_any |= what == found::FILE;
        // A missing file is to be created from the start state. A broken one is not requested
        // here, as the server's copy may replace it.
        each.is_waiting |= what == found::NOTHING;
    }
    save_waiting();
    return was_any;
}

bool save_data_mgr::is_new(type in_type) const {
    auto* found = find(in_type);
    return found && found->is_new;
}

void save_data_mgr::clear_new_marks() {
    awaits_login_ = false;
    // From here on restore_missing() passes over these stores, and is_writable() no longer waits
    // for the login.
    for (auto& each : items_) each.is_new = false;
}

void save_data_mgr::restore_missing(const str_items& in_str_items) {
    if (is_new(type::GAME) && game_info_mgr::instance().login_count() < 0) return;
    for (auto& [type, text] : in_str_items) {
        item* missing = find(type);
        // With GAME on disk and HERO missing, copies of both change HERO and leave GAME alone.
        if (!missing || !missing->is_new) continue;
        missing->store->load_from_str(text, true);
        // Cleared before save_waiting(), because is_writable() can hold back a new store at the
        // login.
        missing->is_new = false;
        missing->is_waiting = true;
    }
    save_waiting();
}

// ---- uploads

bool save_data_mgr::save_auto(const save_auto_options& in_options) {
    return save_data_auto_mgr::instance().save_auto(in_options);
}
bool save_data_mgr::save_auto_timer_start() { return save_data_auto_mgr::instance().save_auto_timer_start(); }
bool save_data_mgr::save_auto_timer_stop() { return save_data_auto_mgr::instance().save_auto_timer_stop(); }

bool save_data_mgr::save_to_server(bool in_is_resend_enable, const type_list& in_types) {
    // A state that isn't vouched for must not replace the server's copy. Here the session ends;
    // save_to_server_direct() just returns false.
    if (!save_marks().did_save_properly()) {
        end_without_disk("save");
        return false;
    }
    return util_server_.upload(in_types, {.is_resend_enable = in_is_resend_enable});
}

bool save_data_mgr::save_to_server_direct(bool in_is_resend_enable, const type_list& in_types) {
    return save_marks().did_save_properly() &&
           util_server_.upload(in_types, {.is_resend_enable = in_is_resend_enable, .is_urgent = true});
}

bool save_data_mgr::check_save_to_server(const str_items& in_str_items, bool in_is_resend_enable,
                                         int in_login_count_server, const type_list& in_types) {
    using recent_state = save_data_enum::recent_state;
    // A newer server copy means that this state is outdated, so the session ends rather than
    // overwriting it; the result is true in that case too.
    if (util_recent_state::check_recent_state({in_str_items, in_login_count_server}) != recent_state::SERVER)
        return save_to_server(in_is_resend_enable, in_types);
    ns_network::session::instance().disconnect("[check_server_recent_for_save] server recent");
    return true;
}

bool save_data_mgr::make_save_str(callback_copies in_callback, const type_list& in_types) {
    if (!in_callback) return false;
    util_server_.start_copies(in_types, std::move(in_callback));
    return true;
}

bool save_data_mgr::save_manually(lib_network::callback in_on_saved) {
    if (!save_all()) return false;
    set_is_save_to_server_manual_ing(true);
    ns_popup::popup_mgr::instance().show(popup_enum::index::SAVE_ING);
    // If upload() returns false, save_to_server_fail() clears the flag set above, hides the popup
    // and returns true, which the negation turns into false for the caller.
    return util_server_.upload({}, {.is_manual = true, .on_saved = std::move(in_on_saved)}) ||
           !save_to_server_fail("nothing to upload");
}

void save_data_mgr::set_is_save_to_server_manual_ing(bool in_is) {
    if (is_save_to_server_manual_ing_ == in_is) return;
    is_save_to_server_manual_ing_ = in_is;
    auto& delays = delay_timer_helper::instance();
    if (in_is) {
        delays.start_using_sec(TIMER_ID_SAVE_MANUAL, SAVE_MANUAL_TIMEOUT, true, *this,
                               [this] { save_to_server_fail("no response"); });
    } else {
        delays.remove_item_using_sec(TIMER_ID_SAVE_MANUAL);
        save_waiting();  // writes what was held back
    }
}

bool save_data_mgr::save_to_server_fail(std::string_view in_reason) {
    // A timeout and another failure may both arrive; the first clears the flag, so the second does
    // nothing and the player sees one notice.
    if (!is_save_to_server_manual_ing_) return false;
    log_debug("ns_save_data.save_data_mgr", "save_to_server_fail : {}", in_reason);
    save_data_connect_mgr::instance().give_up_manual();
    set_is_save_to_server_manual_ing(false);
    ns_popup::popup_mgr::instance().hide(popup_enum::index::SAVE_ING);
    ns_notice::notice_mgr::instance().show_error_notice();
    return true;
}

// ---- downloads

bool save_data_mgr::load_using_server_str(team_type in_team, const str_items& in_str_items) {
    // Comes before the checks, so even an empty answer leaves nothing of the previous opponent.
    if (in_team == team_type::ENEMY_TEAM) reset_all_enemy();
    if (in_team == team_type::NONE || in_str_items.empty()) return false;

    struct step {
        save_data_interface* store;
        save_data_interface::change change;
        std::string before;
    };
    std::vector<step> steps;
    // All texts are parsed before a copy is applied, so an invalid one ends the call with nothing
    // to undo. Types without a store are skipped; if none has one, the result is still true.
    for (auto& [type, text] : in_str_items) {
        auto* store = get_item(in_team, type);
        if (!store) continue;
        steps.push_back({store, store->read_str(text, true)});
        if (!steps.back().change) return false;
    }
    for (auto& each : steps) {
        // Taken just before the store changes. If GAME succeeds and HERO fails, both get their
        // bytes back, while a later STAGE has not been changed and has no bytes yet.
        each.before = each.store->save_to_data();
        if (each.change()) continue;
        for (auto& done : steps) done.store->load_from_data(done.before);
        return false;
    }
    return true;
}

bool save_data_mgr::load_from_server(const str_items& in_str_items) {
    bool is_login = ns_scene::scene_mgr::instance().is_current_scene_login();
    if (!load_using_server_str(team_type::MY_TEAM, in_str_items)) {
        if (!is_login)
            ns_notice::notice_mgr::instance().show_error_notice_using_str(
                "load_internal. load_from_server false");
        return false;
    }
    reset_sent();
    clear_new_marks();
    // Entries buffered under the replaced state are dropped, not sent.
    ns_log::log_reserve_info_mgr::instance().reset();
    // Needed after a damaged file too: it ends the undecided state and writes the server's copies
    // over the old files.
    keep_state();
    game_info_mgr::instance().set_did_account_reset(false);
    return is_login || ns_scene::scene_mgr::instance().change_scene(ns_scene::scene_enum::index::DATA_LOAD,
                                                                    {.shows_gauge = false});
}

// ---- log summaries

bool save_data_mgr::make_log_str(callback_copies in_callback, const type_list& in_types) {
    if (!in_callback || in_types.empty()) return false;
    // True means that gathering began; the callback isn't called if no type yields a summary.
    start(gather_log_summaries(std::move(in_callback), in_types));
    return true;
}

// Both parameters are taken by value because the coroutine goes on after its caller has returned,
// when references could dangle.
routine save_data_mgr::gather_log_summaries(callback_copies in_callback, type_list in_types) {
    str_items summaries;
    for (type each : in_types) {
        std::string summary = is_server_save_enable_type(each) ? get_item(each)->save_to_log() : "";
        if (summary.empty()) continue;
        summaries.add(each, std::move(summary));
        // Waiting after a summary spreads the work: three summaries take three frames, and types
        // without one cost none.
        co_await next_frame();
    }
    if (!summaries.empty()) in_callback(summaries);
}

}  // namespace ns_save_data
