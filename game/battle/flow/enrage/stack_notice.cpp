/*
 * Fills a percentage into a translated text and shows it as a notice.
 */
#include "game/battle/flow/enrage/stack_notice.h"

#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/ui/notices/notice_mgr.h"

namespace ns_battle {

void show_stack_notice(std::string_view in_lang_key, float in_percent) {
    // Without a positive percentage there is nothing to announce.
    if (in_percent <= 0) return;
    const std::string& pattern = lang_mgr::instance().get_text(in_lang_key);
    ns_notice::notice_mgr::instance().show_notice(
        format_text(pattern, str_decimal_point(BBNumber(in_percent), 2)));
}

}  // namespace ns_battle
