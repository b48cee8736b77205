#pragma once
#include <vector>

#include "engine/base/owner.h"
#include "game/net/http/response.h"
#include "game/save/save_data_enum.h"

namespace ns_save_data {

class save_data_mgr;

struct save_upload {
    str_items copies;
    bool is_resend_enable = false;
    bool is_manual = false;               // the player waits for it
    bool is_urgent = false;               // the game may quit after this frame
    lib_network::callback on_saved = {};  // once the server has it; dropped if the session ends before
};

// Builds a consistent snapshot for an upload: the records changed since the last one, and every tenth time
// all.
class util_server : public owner {
  public:
    using type = save_data_enum::type;
    using type_list = std::vector<type>;
    using callback_copies = lib_network::owned_call<const str_items&>;

    explicit util_server(save_data_mgr& in_saves) : saves_(in_saves) {}

    bool upload(const type_list& in_types, save_upload in_how);
    void start_copies(const type_list& in_types, callback_copies in_callback);
    bool is_copying() const { return copying_.is_running(); }

    void reset_sent();
    void reset();  // also cancels compression in progress

    static constexpr int SAVE_TO_SERVER_ALL_TERM = 10;

  private:
    str_items copy(const type_list& in_types, bool in_is_changed_only) const;
    routine pack(str_items in_copies, callback_copies in_callback);
    bool take_changed_only(const type_list& in_types);

    save_data_mgr& saves_;
    routine_handle copying_;
    data_struct<type, int> sent_counts_;  // each store's save count at its last upload
    int save_to_server_all_count_ = 0;
};

}  // namespace ns_save_data
