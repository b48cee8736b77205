#pragma once
#include <string_view>
#include <vector>

#include "game/battle/flow/team_enum.h"
#include "game/core/manager.h"
#include "game/net/answer.h"
#include "game/save/save_data_enum.h"

namespace ns_save_data {

class save_data_interface;

// Knows every store of the player's progress, writes each to its file, and brings copies to the server and
// back. What a feature has to do for its store: call the store's save() after each change, and save_auto()
// here after what the player must not lose.
class save_data_mgr : public manager<save_data_mgr> {
  public:
    using type = save_data_enum::type;
    using type_list = std::vector<type>;  // an empty one means every type

    void init() override;

    // ---- who keeps what
    save_data_interface* get_item(type in_type) const;  // null: nobody, or not built yet
    save_data_interface* get_item_enemy(type in_type) const;
    type_list index_list() const;  // in the order in which everything is written, read and sent
    type_list index_enemy_list() const;
    std::string_view str_name_for_server(type in_type) const;  // empty for what stays on the device
    type get_type(std::string_view in_server_name) const;
    bool is_server_save_enable_type(type in_type) const { return !str_name_for_server(in_type).empty(); }
    bool reset_all();  // a new player
    bool reset_all_enemy();

    // ---- the device's files
    bool save_local(save_data_interface& in_store, bool in_is_direct = false, bool in_is_force = false);
    bool save_all();  // true once every file is written
    bool load(type in_type);
    bool load_all(const type_list& in_except = {});  // true if there was any file
    bool is_process_local_enable() const;            // false after an error and while leaving

    // ---- copies to the server
    // After something that the player must not lose: soon, unless it has just been done.
    bool save_auto();
    bool save_auto(bool in_is_reset_timer, bool in_is_save_client, bool in_is_resend_enable,
                   bool in_is_direct, bool in_is_force);
    bool save_auto_timer_start();
    bool save_auto_timer_stop();

    // Sends what changed, or exactly the types that are named. False when nothing will be sent.
    bool save_to_server(bool in_is_resend_enable, const type_list& in_types = {});
    bool save_to_server_direct(bool in_is_resend_enable,
                               const type_list& in_types = {});  // within this frame
    // The copies as they travel, for requests of others that bring them along.
    using callback_copies = lib_network::owned_call<const str_items&>;
    bool make_save_str(callback_copies in_callback, const type_list& in_types = {});

    // The player asked for a save and waits: from here on until its upload is answered, or failed.
    bool is_save_to_server_manual_ing() const { return is_save_to_server_manual_ing_; }
    void set_is_save_to_server_manual_ing(bool in_is);
    bool save_to_server_fail(std::string_view in_reason);

    // ---- copies from the server
    bool load_from_server(const str_items& in_str_items);  // the player's records: all are replaced, or none
    bool load_using_server_str(ns_team::team_enum::team_type in_team, const str_items& in_str_items);

  private:
    bool is_save_to_server_manual_ing_ = false;
};

}  // namespace ns_save_data
