/*
 * Turns any number of changes into one queue entry while `is_waiting_` is set.
 */
#include "engine/ui/arranger.h"

#include "engine/scene/node.h"
#include "engine/ui/layouts.h"

void arranger::children_changed() { body().notify_measure_changed(); }

void arranger::arrange_soon() {
    if (is_waiting_ || !is_awake()) return;
    is_waiting_ = true;
    layouts::put(*this);
}
