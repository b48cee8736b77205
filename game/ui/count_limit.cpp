/*
 * Limits the incoming numbers first, then derives the label and the plus button's visibility from
 * the stored values.
 */
#include "game/ui/count_limit.h"

#include <algorithm>

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"

REGISTER_COMPONENT(count_limit);

void count_limit::bind(binder& b) {
    b.part("count", txt_);
    b.optional_part("plus", btn_plus_);
    b.action("onPlusClick", &count_limit::onPlusClick);
}

void count_limit::set_info(int in_count, int in_inventory_count, int in_max_count) {
    max_count_ = std::max(in_max_count, 0);
    current_count_ = std::max(in_count, 0);
    // Needs max_count_ set and not negative, since std::clamp requires ordered bounds. A capacity
    // of 12 with a maximum of 10 is stored and shown as 10.
    inventory_count_ = std::clamp(in_inventory_count, 0, max_count_);
    set_visible_obj(btn_plus_, !is_inventory_max());
    std::string count = str_num(current_count_);
    if (current_count_ >= inventory_count_) count = str_alert(count);
    set_text(txt_, format_text("{}/{}", count, str_num(inventory_count_)));
}

void count_limit::onPlusClick() {
    if (!is_inventory_max()) event_click.raise();
}
