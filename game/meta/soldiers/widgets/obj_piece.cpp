/*
 * Shows a soldier's soul picture with a count beside it. The public setters check the numbers and
 * build the text, with colour markup where needed; show then checks the soldier and fills both
 * parts. A refused call returns false before it changes either of them.
 */
#include "game/meta/soldiers/widgets/obj_piece.h"

#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_enum.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/ui/notices/notice_mgr.h"

namespace ns_soldier_ui {

REGISTER_COMPONENT(ns_soldier_ui::obj_piece);

namespace {
constexpr std::string_view PIECE_COLOR_SHORT = game_enum::STR_COLOR_STAT_DOWN;
constexpr std::string_view PIECE_COLOR_SELECTED = "#FFCC00";
}  // namespace

void obj_piece::bind(binder& b) {
    b.part("piece_icon", img_icon_);
    b.part("piece_count", txt_count_);
    b.action("onPieceClick", &obj_piece::onClick);
}

bool obj_piece::set_info(int in_soldier_index, int in_count) {
    return in_count >= 0 && show(in_soldier_index, str_num(in_count));
}

bool obj_piece::set_info(int in_soldier_index, int in_count, int in_count_need) {
    // A need below 1 is refused, while a held count of 0 is valid.
    if (in_count < 0 || in_count_need < 1) return false;
    // 49 of 50 colours only the 49; at 50 of 50 the colour is empty.
    const std::string held = str_color(str_num(in_count), in_count < in_count_need ? PIECE_COLOR_SHORT : "");
    return show(in_soldier_index, held + "/" + str_num(in_count_need));
}

bool obj_piece::set_info_select(int in_soldier_index, int in_count_select, int in_count) {
    if (in_count_select < 0 || in_count < 0) return false;
    // The selected count comes first and the held one second. They aren't compared, so keeping the
    // selection within the held count is up to the caller.
    return show(in_soldier_index,
                str_color(str_num(in_count_select), PIECE_COLOR_SELECTED) + "/" + str_num(in_count));
}

bool obj_piece::show(int in_soldier_index, std::string_view in_text) {
    if (in_soldier_index == -1) return false;
    set_img(img_icon_, ns_unit::soldier::soldier_mgr::instance().get_pic_soul(in_soldier_index));
    set_text(txt_count_, in_text);
    return true;
}

void obj_piece::onClick() {
    ns_notice::notice_mgr::instance().show_tooltip(this,
                                                   lang_mgr::instance().get_text("SOLDIER_PIECE_STAGE"));
}

}  // namespace ns_soldier_ui
