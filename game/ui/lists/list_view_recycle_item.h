#pragma once
#include "game/ui/lists/list_view.h"

namespace ns_list_view {

// The base of a screen's list row. T identifies a record: a const pointer to a table row, a ref, or a small
// value.
//
//     bool mail_row::refresh(const ref<mail>& in_mail) {
//         if (!list_view_recycle_item::refresh(in_mail)) return false;
//         set_text(txt_title_, in_mail->title());
//         return true;
//     }
template <class T>
class list_view_recycle_item : public list_view_row {
  public:
    // Returns false for an empty record, keeping the old one.
    virtual bool refresh(const T& in_data) {
        if constexpr (requires { in_data == nullptr; }) {
            if (in_data == nullptr) return false;
        }
        data_ = in_data;
        has_data_ = true;
        return true;
    }
    bool refresh() { return has_data_ && refresh(data_); }  // refreshes with the same record
    void reset_data() { data_ = T(), has_data_ = false; }
    const T& data() const { return data_; }

  private:
    T data_{};
    bool has_data_ = false;
};

}  // namespace ns_list_view
