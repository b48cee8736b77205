#pragma once
#include <vector>

#include "game/core/manager.h"
#include "game/social/mail/message_box_info.h"

namespace ns_message_box {

// A list of mails as the server last sent it. It is never saved.
class message_box_info_mgr_abstract {
  public:
    // Refuses a negative number or type, a number that is listed, and a state of the other list.
    bool add_item(message_box_info in_mail);
    const message_box_info* get_item_using_no(int in_no) const;
    const std::vector<message_box_info>& items() const { return items_; }
    int count() const { return static_cast<int>(items_.size()); }

  protected:
    explicit message_box_info_mgr_abstract(bool in_is_record) : is_record_(in_is_record) {}

    std::vector<message_box_info> items_;

  private:
    const bool is_record_;
};

// The open mails, and the count for the mailbox badge.
class message_box_info_mgr : public manager<message_box_info_mgr>, public message_box_info_mgr_abstract {
  public:
    message_box_info_mgr() : message_box_info_mgr_abstract(false) {}

    void init() override;
    void reset();
    bool remove_item(int in_no);
    bool mark_read(int in_no);  // false unless it was unread

    // The number of mails that the server last reported. The list's request resets it to 0, and takes lower
    // it even below that, so there is mail if this or count() is above 0. A feature that knows that the
    // server has just sent a mail sets it to 1.
    int alarm_count() const { return alarm_count_; }
    void set_alarm_count(int in_count);

  private:
    int alarm_count_ = -1;
};

// The history of taken and expired mails.
class message_box_record_info_mgr : public manager<message_box_record_info_mgr>,
                                    public message_box_info_mgr_abstract {
  public:
    message_box_record_info_mgr() : message_box_info_mgr_abstract(true) {}

    void init() override;
    void reset();
    void sort();  // the most recent first
};

}  // namespace ns_message_box
