#pragma once
#include <deque>
#include <string_view>

#include "game/core/manager.h"
#include "game/net/http/response.h"
#include "game/save/sync/util_server.h"

namespace ns_save_data {

// The copies of the player's records on the game server: sends them one upload after the other, and asks for
// them at every login.
class save_data_connect_mgr : public manager<save_data_connect_mgr> {
  public:
    // ---- to the server. False when it will never be sent.
    bool save(save_upload in_upload);
    int save_queue_count() const { return static_cast<int>(uploads_.size()); }  // with the one in flight
    bool is_save_enable() const;
    void onSendDataLog(
        const str_items& in_summaries);  // from save_data_mgr::make_log_str; nothing asks for it yet

    // ---- from the server
    // At login: asks for the copies, and goes on with the better ones, or has the player say it.
    bool load(bool in_is_resend_enable);
    // Once more, for who wants to take them. Without any, the texts are empty.
    using callback_load_fresh = lib_network::owned_call<const str_items&>;
    bool load_fresh(callback_load_fresh in_callback);
    // The copies in any answer, behind that element: also those of other players.
    static str_items load_str_data(const lib_network::response& in_response, int in_index);
    static constexpr int LOAD_ANS_STR_INDEX = 4;

    void reset();  // the session ends or starts anew

    static constexpr int ITEM_COUNT_MAX = 10;
    static constexpr float SAVE_RETRY_DELAY = 5;

  private:
    struct pending_upload {
        int number;
        save_upload what;
        int packed = 0;  // so many of its copies, which are plain texts before
    };

    void send_next();
    void send_now();
    routine pack_and_send();
    bool pack_one();
    void send_first();
    bool send(const pending_upload& in_upload);
    void onSaveAns(int in_number, const lib_network::response& in_response);
    bool send_load(bool in_is_resend_enable, lib_network::callback_with_obj in_callback);
    void onLoadAns(const lib_network::response& in_response);

    std::deque<pending_upload> uploads_;  // the oldest first, which may be in flight
    routine_handle packing_;
    int last_number_ = 0;
    bool is_load_send_ = false;
};

}  // namespace ns_save_data
