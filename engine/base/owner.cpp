/*
 * Tracks since when an owner listens, so that events can skip it, and lets it start routines only
 * while awake.
 */
#include "engine/base/owner.h"

uint64_t next_moment() {
    // The first moment is 1, because 0 stands for no moment in listens_since_ and left.
    static uint64_t last = 0;
    return ++last;
}

owner::owner(bool in_is_awake) {
    if (in_is_awake) wake();
}

owner::~owner() {
    forget();
    stop_all();
}

void owner::wake() {
    is_awake_ = true;
    start_listening();
}

void owner::sleep() {
    is_awake_ = false;
    if (!listens_while_inactive_) listens_since_ = 0;
    stop_all();
}

void owner::start_listening() {
    // Keeps the earlier moment if already listening; a new one would miss raises in progress.
    if (listens_since_ == 0) listens_since_ = next_moment();
}

routine_handle owner::start(routine in_routine) {
    return is_awake_ ? routines::start(*this, std::move(in_routine)) : routine_handle{};
}

void owner::stop(routine_handle in_routine) { routines::stop(in_routine); }

void owner::stop_all() {
    if (routine_count_ > 0) routines::stop_all(*this);
}
