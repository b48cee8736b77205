#pragma once
#include <string_view>

#include "game/ui/popups/popup_enum.h"

namespace ns_popup {

struct popup_info {
    enum class kind : int {
        REAL,         // counts as an open popup, and the back key closes it
        NO_BACK_KEY,  // counts as open, but the back key never closes it
        PASSING       // a transient message or battle step, which closes by itself
    };

    popup_enum::index index;
    popup_enum::layer layer;
    std::string_view path;  // of its template
    kind what = kind::REAL;

    constexpr bool is_real_popup() const { return what != kind::PASSING; }
    constexpr bool is_showing_index_list_add_enable() const { return what == kind::REAL; }
};

// The popup table: each one's template, layer and kind. A popup that is only reserved can't be
// opened.
class util_popup_info {
  public:
    static const popup_info* get_item(popup_enum::index in_index);   // null for none and for a reserved one
    static popup_enum::layer get_layer(popup_enum::index in_index);  // POPUP for unknown ones
    static bool is_real_popup(popup_enum::index in_index);
    static bool is_showing_index_list_add_enable(popup_enum::index in_index);
};

}  // namespace ns_popup
