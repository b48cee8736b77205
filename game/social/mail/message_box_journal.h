#pragma once
#include <vector>

#include "game/save/saved.h"
#include "game/social/mail/message_box_info.h"

namespace ns_message_box {

class message_box_record_info_mgr;

// The rewards of mails between the take request and the grant. The server removes a mail before the client
// grants it, so without this record a kill or a failed grant would lose the reward. An entry leaves in the
// same write that stores its reward.
class message_box_journal : public ns_save_data::saved_mgr<message_box_journal> {
  public:
    struct entry {
        int no = -1;
        message_box_enum::type type = message_box_enum::type::NONE;
        ns_reward::reward_enum::type reward_type = ns_reward::reward_enum::NONE;
        int reward_index = -1;
        BBNumber reward_value;
        bool is_confirmed = false;  // the server has marked the mail as taken
        bool is_reported = false;   // its failed grant was reported in this session; not saved
        void fields(archive& a);
    };
    struct saved_data {
        std::vector<entry> items;
        void fields(archive& a);
    };

    void init() override { data_ = {}; }
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);
    bool is_empty() const { return data_.items.empty(); }

    // Call before the request is sent. The entries are on disk when it returns.
    void begin(const std::vector<const message_box_info*>& in_mails);
    // The server took these mails: grants them and shows the result.
    void commit(const std::vector<int>& in_numbers);
    // For takes whose response never came: commits the mails that the history shows as taken, and forgets the
    // others, which are still in the mailbox or have expired. Also retries the grants that failed.
    void settle(const message_box_record_info_mgr& in_history);

  private:
    void grant_confirmed();  // an entry whose grant fails stays
    void report_failed_grants();

    saved_data data_;
};

}  // namespace ns_message_box
