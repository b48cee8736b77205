/*
 * Lists the languages in a popup and reacts to a choice. set_info builds a row for each lang_type
 * and ties its click to that language. onItemSelect then answers the current language with a
 * notice and hands any other to the confirmation popup, so nothing is changed here.
 */
#include "game/device/options/lang_select.h"

#include "engine/scene/binder.h"
#include "engine/ui/button.h"
#include "game/app/game_info_mgr.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_enum.h"
#include "game/device/lang/lang_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

REGISTER_COMPONENT(ns_lang_select::lang_select);

using lang_enum::lang_type;

namespace ns_lang_select {

void lang_select::bind(binder& b) {
    popup::bind(b);
    b.rows("item", item_);
}

bool lang_select::set_info(const args&) {
    // The rows of an earlier call go first, or the list would hold each language twice.
    dispose_game_obj_list(items_);
    for (int i = 0; i < static_cast<int>(lang_type::END); ++i) {
        auto lang = static_cast<lang_type>(i);
        node* made = item_.make();
        auto* item = made ? made->get<button>() : nullptr;
        if (!item) return false;
        // The loop index serves both as lang_type and as position in lang_codes(), so the two must
        // keep the same order.
        made->set_name(format_text("lang_{}", lang_enum::lang_codes()[i]));
        item->set_text(lang_mgr::instance().str_lang(lang));
        bool is_current = lang == game_info_mgr::instance().lang_type();
        set_visible_obj(made->child("current"), is_current);
        set_visible_obj(made->child("other"), !is_current);
        on(item->event_click, [this, lang](button&) { onItemSelect(lang); });
        items_.push_back(made);
    }
    return true;
}

void lang_select::onItemSelect(lang_type in_lang) {
    if (in_lang == game_info_mgr::instance().lang_type()) {
        ns_notice::notice_mgr::instance().show_error_notice("LANG_SELECT_SAME_NOTICE");
    } else {
        ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::LANG_SELECT_CONFIRM, {in_lang});
    }
}

}  // namespace ns_lang_select
