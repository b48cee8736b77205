/*
 * Rewrites the label once at the start and then on each change of the text field on the same node.
 */
#include "game/ui/input_text.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/text_field.h"

REGISTER_COMPONENT(input_text);

void input_text::bind(binder& b) { b.part("length", txt_len_); }

void input_text::init() {
    input_field_ = body().get<text_field>();
    refresh_len();
}

void input_text::listen() {
    if (input_field_) on(input_field_->event_change, &input_text::refresh_len);
}

void input_text::refresh_len() {
    // A limit of 0 counts as none and empties the label.
    bool has_limit = input_field_ && input_field_->limit() > 0;
    set_text(txt_len_, has_limit ? format_text("{}/{}", input_field_->length(), input_field_->limit()) : "");
}
