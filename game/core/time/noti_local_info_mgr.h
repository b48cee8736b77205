/*
 * Keeps an on/off choice for each notification kind in the player's save, and answers whether a
 * kind may be sent.
 */
#pragma once
#include "game/core/containers/data_struct.h"
#include "game/core/time/noti_local_enum.h"
#include "game/save/saved.h"

namespace lib_noti {

// Which notifications the player has enabled; all by default.
class noti_local_info_mgr : public ns_save_data::saved_mgr<noti_local_info_mgr> {
  public:
    using type = noti_local_enum::type;
    struct saved_data {
        // May lack kinds; is_using() decides what that means.
        data_struct<type, bool> items;
        void fields(archive& a);
    };

    void init() override;
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    bool is_using(type in_type) const;
    // False only for NONE. Without in_is_save the change stays in memory until a later save.
    bool set_using(type in_type, bool in_is_using, bool in_is_save = true);

  private:
    saved_data data_;
};

}  // namespace lib_noti
