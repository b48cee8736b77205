#include "engine/ui/layouts.h"

#include <algorithm>
#include <vector>

#include "engine/base/log.h"
#include "engine/scene/node.h"
#include "engine/scene/scenes.h"
#include "engine/ui/arranger.h"

namespace {
struct waiting_arranger {
    int depth;
    uint32_t asked;
    ref<arranger> which;
    // The heap pops the shallowest node first, then the earliest request.
    bool operator<(const waiting_arranger& in_other) const {
        return std::pair(depth, asked) > std::pair(in_other.depth, in_other.asked);
    }
};

auto& waiting_arrangers = *new std::vector<waiting_arranger>;
uint32_t asking_arrangers = 0;
int layout_refreshes = 0;
}  // namespace

void layouts::put(arranger& in_waiting) {
    int depth = 0;
    for (node* each = in_waiting.body().parent(); each; each = each->parent()) ++depth;
    waiting_arrangers.push_back({depth, asking_arrangers++, &in_waiting});
    std::push_heap(waiting_arrangers.begin(), waiting_arrangers.end());
}

// Parents first, since they set the sizes in which their children arrange. A resized() hook may change
// anything, and a rebuild from inside it continues with the remaining queue.
void layouts::settle() {
    constexpr int MOST_TURNS = 20'000;
    for (int turns = 0; !waiting_arrangers.empty(); ++turns) {
        std::pop_heap(waiting_arrangers.begin(), waiting_arrangers.end());
        arranger* next = waiting_arrangers.back().which.get();
        waiting_arrangers.pop_back();
        if (!next) continue;
        next->is_waiting_ = false;
        if (turns == MOST_TURNS)
            log_error("layouts", "the layout around '{}' does not converge", next->body().name());
        if (turns < MOST_TURNS && next->is_awake()) next->arrange();
    }
}

void layouts::update() {
    if (layout_refreshes > 0) {
        --layout_refreshes;
        for (node* top : {&scenes::root(), &scenes::forever()}) {
            for (arranger* each : top->all_below<arranger>()) each->arrange_soon();
        }
    }
    settle();
}

void layouts::rebuild(node& in_top) {
    for (arranger* each : in_top.all_below<arranger>()) each->arrange_soon();
    settle();
}

void layouts::refresh() { layout_refreshes = 2; }
