/*
 * The result of show_error_notice is dropped, so callers get false whether or not the notice
 * appeared.
 */
#include "game/ui/notices/refuse.h"

#include "game/ui/notices/notice_mgr.h"

bool ns_notice::refuse(std::string_view in_lang_key) {
    notice_mgr::instance().show_error_notice(in_lang_key);
    return false;
}
