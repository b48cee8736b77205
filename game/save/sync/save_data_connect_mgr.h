#pragma once
#include <deque>
#include <string_view>

#include "game/core/manager.h"
#include "game/net/http/response.h"
#include "game/save/sync/util_server.h"

namespace ns_save_data {

// Uploads the player's records to the game server, one upload at a time, and downloads them at every login.
class save_data_connect_mgr : public manager<save_data_connect_mgr> {
  public:
    // ---- uploads. False if it will never be sent.
    bool save(save_upload in_upload);
    int save_queue_count() const { return static_cast<int>(uploads_.size()); }  // including the one in flight
    bool is_save_enable() const;
    void give_up_manual();  // nobody waits for them any more; what they carry is still uploaded
    // From save_data_mgr::make_log_str; nothing asks for it yet.
    void onSendDataLog(const str_items& in_summaries);

    // ---- downloads
    // At login: downloads the copies and continues with the newer ones, or asks the player.
    bool load(bool in_is_resend_enable);
    // Downloads them again, to load them. The result is empty if there are none.
    using callback_load_fresh = lib_network::owned_call<const str_items&>;
    bool load_fresh(callback_load_fresh in_callback);
    // Parses the copies after that element of any response, including other players'.
    static str_items load_str_data(const lib_network::response& in_response, int in_index);
    static constexpr int LOAD_ANS_STR_INDEX = 4;

    void reset();  // when the session ends or restarts

    static constexpr int ITEM_COUNT_MAX = 10;
    static constexpr float SAVE_RETRY_DELAY = 5;

  private:
    struct pending_upload {
        int number;
        save_upload what;
        int packed = 0;  // how many of its copies are compressed so far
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

    std::deque<pending_upload> uploads_;  // oldest first; the first may be in flight
    routine_handle packing_;
    int last_number_ = 0;
    bool is_load_send_ = false;
};

}  // namespace ns_save_data
