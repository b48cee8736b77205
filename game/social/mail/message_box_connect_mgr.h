#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/manager.h"
#include "game/social/mail/message_box_enum.h"

namespace lib_network {
class response;
}
namespace ns_reward {
class reward_data;
class reward_data_list;
}  // namespace ns_reward

namespace ns_message_box {

class message_box_info_mgr_abstract;

// The mailbox's requests. Each returns whether it was queued or scheduled.
class message_box_connect_mgr : public manager<message_box_connect_mgr> {
  public:
    using response = lib_network::response;
    static constexpr float GET_DELAY_SEC = 1;

    // Fetches the list while the mailbox is open, otherwise the count. Only in the lobby and in a stage run.
    bool refresh_after_delay();
    bool count_get_after_delay();
    bool message_get_after_delay();

    bool count_get();
    bool message_get();  // refused while a take is in flight
    bool message_record_get();
    bool message_text_get(const std::vector<int>& in_types);
    bool take(const std::vector<int>& in_numbers);  // of open mails; one take at a time
    bool set_read(int in_no);
    // Asks the server for a reward mail; that of a milestone offer names the offer. The callback gets whether
    // it was sent.
    bool message_add(message_box_enum::type in_type, int in_sub_type, std::string_view in_offer = {},
                     std::function<void(bool)> in_done = {});
    bool message_remove(const ns_reward::reward_data& in_reward);  // the open mails with this reward

    // "type|index|amount", separated by commas; the decimal mark of an amount is always a point. Empty unless
    // all rewards are valid. No request sends it yet.
    static std::string make_str_reward(const ns_reward::reward_data_list& in_rewards);

    bool count_retrieve(const response& in_response, int& inout_index);  // a section of any response

    // These follow the sender's queue, so a failure or a relogin leaves nothing to reset.
    bool is_sending_take() const;
    bool is_message_get_send() const;  // the list or the history is being fetched
    bool is_text_get_send() const;     // the texts that the list lacks are being fetched

  private:
    void onCountGetAns(const response& in_response);
    void onMessageGetAns(const response& in_response);
    void onMessageRecordGetAns(const response& in_response);
    void onMessageTextGetAns(const response& in_response);
    void onTakeAns(const response& in_response, const std::vector<int>& in_numbers);
    void get_missing_texts(const message_box_info_mgr_abstract& in_mails);
};

}  // namespace ns_message_box
