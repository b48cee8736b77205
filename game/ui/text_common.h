/*
 * Declares a component that puts a translation with optional marks into the label on its own node.
 * The template supplies the key and the mark; init() and the language events lead to write(),
 * which remembers its output to recognise it later.
 */
#pragma once
#include <span>
#include <string>

#include "engine/base/names.h"
#include "engine/scene/component.h"

// Shows a translated text in brackets or other marks:
//
//     <text component="text_common" str_lang="OPTIONAL" add_type="bracket_soft"/>       (optional)
//
// A text that code sets later is shown unchanged.
class text_common : public component {
  public:
    // The values index the table of mark functions in write(), so a new one needs an entry there
    // and a name below.
    enum class ADD_TYPE : int { NONE, APOSTROPHE, LINE, BRACKET_SOFT, BRACKET_HARD, BRACKET_LINE };
    static constexpr member_name<ADD_TYPE> ADD_TYPE_NAMES[] = {{ADD_TYPE::NONE, "none"},
                                                               {ADD_TYPE::APOSTROPHE, "apostrophe"},
                                                               {ADD_TYPE::LINE, "line"},
                                                               {ADD_TYPE::BRACKET_SOFT, "bracket_soft"},
                                                               {ADD_TYPE::BRACKET_HARD, "bracket_hard"},
                                                               {ADD_TYPE::BRACKET_LINE, "bracket_line"}};
    friend constexpr auto names_of(ADD_TYPE) { return std::span(ADD_TYPE_NAMES); }

    // Without this, a text hidden during a language change would miss the event and reappear in
    // the old language.
    text_common() { listen_while_inactive(); }
    void bind(binder& b) override;
    void init() override { write(); }
    void listen() override;

  private:
    void write();

    // The translation key, and the text last put into the label, marks included.
    std::string str_lang_, written_;
    ADD_TYPE add_type_ = ADD_TYPE::NONE;
};
