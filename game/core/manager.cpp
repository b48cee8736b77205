/*
 * Keeps a stack of callbacks that destroy the managers and runs it from the newest to the oldest.
 */
#include "game/core/manager.h"

#include <vector>

namespace {
std::vector<void (*)()>& ends_of_managers() {
    static std::vector<void (*)()> ends;
    return ends;
}
}  // namespace

void process_lifetime::add(void (*in_end)()) { ends_of_managers().push_back(in_end); }

void process_lifetime::end() {
    while (!ends_of_managers().empty()) {
        auto end = ends_of_managers().back();
        // Removed before its call, so no entry runs twice.
        ends_of_managers().pop_back();
        end();
    }
}
