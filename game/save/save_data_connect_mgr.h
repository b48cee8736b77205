#pragma once
#include "game/core/manager.h"
#include "game/net/answer.h"
#include "game/save/save_data_enum.h"

namespace ns_save_data {

// The copies of the player's records on the game server: sends them one upload after the other, and asks for
// them at every login.
class save_data_connect_mgr : public manager<save_data_connect_mgr> {
  public:
    // Queues one upload. False when it will never be sent.
    bool save(const str_items& in_copies, bool in_is_resend_enable);
    int save_queue_count() const { return 0; }  // with the one in flight
    bool is_save_enable() const;

    // At login: asks for the server's copies, and goes on with the better ones, or asks the player.
    bool load(bool in_is_resend_enable);
    // Once more, for who wants to take them: the texts, or none when there are none to have.
    using callback_load_fresh = lib_network::owned_call<const str_items&>;
    bool load_fresh(callback_load_fresh in_callback);
    // Copies in any answer, from that element on: also those of other players.
    static str_items load_str_data(const lib_network::answer& in_answer, int in_index);

    void reset();  // the session ends or starts anew
};

}  // namespace ns_save_data
