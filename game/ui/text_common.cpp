/*
 * Writes the marked translation at init and again at either language event, as long as the label
 * still holds its own text.
 */
#include "game/ui/text_common.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_event_mgr.h"
#include "game/core/text/markup.h"
#include "game/device/lang/lang_mgr.h"

REGISTER_COMPONENT(text_common);

void text_common::bind(binder& b) {
    b.value("str_lang", str_lang_);
    b.value("add_type", add_type_);
}

void text_common::listen() {
    on(game_event_mgr::instance().event_lang_loaded, &text_common::write);
    on(game_event_mgr::instance().event_lang_load_succ, &text_common::write);
}

void text_common::write() {
    auto* shown = body().get<label>();
    // A different text was set by someone else and is kept. As written_ starts empty, this also
    // keeps a text the label already has at init.
    if (!shown || shown->text() != written_) return;
    written_ = lang_mgr::instance().get_text(str_lang_);
    using mark = std::string (*)(std::string_view);
    // Indexed by ADD_TYPE, so the order must match the enumeration.
    constexpr mark MARKS[] = {nullptr,     str_apostrophe,   str_line,
                              str_bracket, str_bracket_hard, str_bracket_line};
    mark put = MARKS[static_cast<int>(add_type_)];
    // An empty translation gets no marks, which avoids a bare pair of brackets.
    if (put && !written_.empty()) written_ = put(written_);
    shown->set_text(written_);
}
