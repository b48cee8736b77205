/*
 * Forwards a widget's event to the action that its template names, through the sending node; an
 * empty name means that nothing is called.
 */
#include "engine/ui/named_action.h"

#include "engine/scene/binder.h"

void named_action::bind(binder& b, std::string_view in_attribute) { b.value(in_attribute, name_); }

void named_action::call(node& in_sender, action_call in_call) const {
    if (name_.empty()) return;
    std::string name = name_;  // the action may destroy the widget that calls it
    in_call.sender = &in_sender;
    if (!in_sender.act(name, in_call))
        log_error("ui", "'{}' calls the action '{}', which no ancestor provides", in_sender.name(), name);
}
