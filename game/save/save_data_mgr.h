#pragma once
#include <optional>
#include <string_view>
#include <vector>

#include "game/battle/flow/team_enum.h"
#include "game/core/manager.h"
#include "game/save/files/save_files.h"
#include "game/save/save_types.h"
#include "game/save/sync/util_server.h"

namespace ns_save_data {

class save_data_interface;

struct save_auto_options {
    bool reset_timer = true;   // restart the periodic save's timer
    bool save_client = false;  // write every local file, not only the play record
    bool resend = true;        // retry a failed upload
    bool direct = false;       // upload now, without the delay and the server's exception check
    bool force = false;        // ignore the cooldown since the last upload
};

// The registry of all stores: writes their local files, and uploads and downloads their server copies. A
// feature calls its store's save() after each change, and save_auto() here after something that the player
// must not lose.
class save_data_mgr : public manager<save_data_mgr> {
  public:
    using team_type = ns_team::team_enum::team_type;
    using type = save_data_enum::type;
    using type_list = std::vector<type>;  // empty, or with NONE in it: every type

    void init() override;
    // Registers a store for a type that has none.
    bool init_item(type in_type, save_data_interface& in_store);
    // The same, replacing any registered store. Call it before loading.
    bool replace_item(type in_type, save_data_interface& in_store);
    bool init_item_enemy(type in_type, save_data_interface& in_store);

    // ---- the registry
    save_data_interface* get_item(type in_type) const;  // null for none
    save_data_interface* get_item_enemy(type in_type) const;
    save_data_interface* get_item(team_type in_team, type in_type) const;
    type_list index_list() const;  // in the order of writing, reading and uploading
    std::string_view str_name_for_server(type in_type) const;  // empty for local-only types
    type get_type(std::string_view in_server_name) const;
    bool is_server_save_enable_type(type in_type) const { return !str_name_for_server(in_type).empty(); }
    std::vector<std::string> unlisted_stores() const;  // store classes without a row in the save-type table
    int save_count(type in_type) const;                // how often the store has requested a save
    bool reset_all();  // resets to a new player; written only with the next save, or by save_now
    bool reset_all_enemy();

    // ---- local files
    // All pending stores are written atomically together.
    bool save_local(save_data_interface& in_store, bool in_is_direct = false, bool in_is_force = false);
    // Holds back every write until in_changes has run, so that a kill cannot separate what it changes.
    void write_together(const std::function<void()>& in_changes);
    void save_waiting();  // writes the pending stores now
    bool save_now();      // the same, and waits until they are on disk; an error inside write_together
    int last_write() const { return files_->last_write(); }  // for storage::is_done
    // Writes every store. Without waiting, a failure is detected by the next save.
    bool save_all(bool in_is_waiting = true);
    // Declares the state in memory authoritative. Until then nothing is written after a damaged file, because
    // the login first compares with the server's copies.
    bool keep_state();
    bool load(type in_type);
    bool load_all(const type_list& in_except = {});  // true if any file existed
    bool is_new(type in_type) const;                 // its file was missing at load
    void clear_new_marks();                          // the login has decided which records count
    // Takes the server's record for each store whose file is missing, and leaves the others alone. On a
    // device that never logged in it does nothing.
    void restore_missing(const str_items& in_str_items);
    bool is_process_local_enable() const;                      // false after an error and while quitting
    static void end_without_disk(std::string_view in_reason);  // ends the session: no file can be written

    // ---- uploads
    // Call after something that the player must not lose. Uploads soon, subject to a cooldown.
    bool save_auto(const save_auto_options& in_options = {});
    bool save_auto_timer_start();
    bool save_auto_timer_stop();

    // Uploads the changed stores, or exactly the named types. False if there is nothing to send.
    bool save_to_server(bool in_is_resend_enable, const type_list& in_types = {});
    // The same within this frame.
    bool save_to_server_direct(bool in_is_resend_enable, const type_list& in_types = {});
    // The same, unless the server's copies are newer: then it ends the session and returns true.
    bool check_save_to_server(const str_items& in_str_items, bool in_is_resend_enable,
                              int in_login_count_server, const type_list& in_types = {});
    // Builds the compressed copies, for other requests that carry them.
    using callback_copies = util_server::callback_copies;
    bool make_save_str(callback_copies in_callback, const type_list& in_types = {});
    void reset_sent() { util_server_.reset_sent(); }  // the next upload sends every store
    util_server& server() { return util_server_; }

    // Writes and uploads everything behind a screen that blocks input. The callback runs once the server has
    // it.
    bool save_manually(lib_network::callback in_on_saved = {});
    // A manual save is in progress, until its own upload succeeds or fails.
    bool is_save_to_server_manual_ing() const { return is_save_to_server_manual_ing_; }
    void set_is_save_to_server_manual_ing(bool in_is);
    bool save_to_server_fail(std::string_view in_reason);
    static constexpr float SAVE_MANUAL_TIMEOUT = 90;

    // Gathers the log summaries of these server types, one a frame. Without any the callback is not called.
    bool make_log_str(callback_copies in_callback, const type_list& in_types);

    // ---- downloads
    bool load_from_server(const str_items& in_str_items);  // replaces the player's records, all or none
    bool load_using_server_str(team_type in_team, const str_items& in_str_items);

  private:
    struct item {
        const save_type* what;
        save_data_interface* store;
        int save_count = 0;
        bool is_waiting = false;  // changed, and not written yet
        bool is_read = false;     // its file has been read; an unread file is never overwritten
        bool is_new = false;
        size_t written = 0;  // the hash of its file's contents
    };
    enum class found { FILE, NOTHING, BROKEN };

    item* find(type in_type);
    const item* find(type in_type) const;
    found read(item& inout_item);
    routine gather_log_summaries(callback_copies in_callback, type_list in_types);
    void onSaveLocal();
    bool write(bool in_is_all);
    bool is_writable(const item& in_item) const;

    std::vector<item> items_;
    struct enemy_item {
        type what;
        save_data_interface* store;
    };
    std::vector<enemy_item> items_enemy_;
    std::optional<save_files> files_;
    util_server util_server_{*this};
    bool is_undecided_ = false;  // some files were damaged, and the server's copies may be better
    bool awaits_login_ = false;  // this device knows a player, so a missing file may be restored at the login
    bool is_gathering_ = false;  // direct saves are being batched
    bool is_save_to_server_manual_ing_ = false;
};

}  // namespace ns_save_data
