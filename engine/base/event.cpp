/*
 * Keeps each event's listeners in subscription order and queues the raises of folded events. A
 * raise iterates with a walk, which counts itself in the shared entry_list; entries are erased
 * only while that count is zero, so handlers can change or destroy the event. Folded calls wait in
 * one process-wide list until deliver() moves the due ones out and runs them.
 */
#include "engine/base/event.h"

#include <algorithm>

#include "engine/base/clocks.h"

event_base::~event_base() {
    if (!list_) return;
    list_->is_sender_gone = true;
    // During a raise, the last walk to end deletes the list instead.
    if (list_->raises == 0) delete list_;
}

void event_base::add_entry(owner& in_listener, std::unique_ptr<entry> in_entry) {
    if (!list_) list_ = new entry_list;
    // Otherwise an event that is never raised would keep its destroyed listeners for ever.
    if (list_->raises == 0 && list_->entries.size() == list_->entries.capacity()) tidy(*list_);
    in_entry->listener = &in_listener;
    list_->entries.push_back(std::move(in_entry));
}

void event_base::remove(const owner& in_listener) {
    if (!list_) return;
    for (auto& each : list_->entries) {
        // Only marked: a raise begun at moment 5 still calls a listener that left at 8, not one
        // that left at 3.
        if (each->listener == &in_listener && each->left == 0) each->left = next_moment();
    }
    if (list_->raises == 0) tidy(*list_);
}

bool event_base::has_listeners() const {
    return list_ && std::any_of(list_->entries.begin(), list_->entries.end(), [](auto& each) {
               return each->left == 0 && each->listener && each->listener->listens_since_ != 0;
           });
}

void event_base::tidy(entry_list& inout_list) {
    std::erase_if(inout_list.entries, [](auto& each) { return each->left != 0 || !each->listener; });
}

event_base::walk::walk(event_base& in_event) : list_(in_event.list_), began_(next_moment()) {
    if (!list_) return;
    ++list_->raises;
    // Entries added by a handler lie beyond this end.
    end_ = list_->entries.size();
}

event_base::walk::~walk() {
    if (!list_ || --list_->raises > 0) return;
    if (list_->is_sender_gone)
        delete list_;
    else if (end_ != list_->entries.size() || at_ > 0)
        tidy(*list_);
}

event_base::entry* event_base::walk::next() {
    while (at_ < end_ && !list_->is_sender_gone) {
        entry& each = *list_->entries[at_++];
        owner* listener = each.listener.get();
        bool was_there = each.left == 0 || each.left > began_;
        // A listener that woke after the raise began is skipped as well.
        if (listener && was_there && listener->listens_since_ != 0 && listener->listens_since_ < began_)
            return &each;
    }
    return nullptr;
}

struct folded_calls::call_lists {
    std::vector<std::unique_ptr<call>> waiting;
    std::vector<std::unique_ptr<call>> due;  // being delivered; null once run or dropped
};

folded_calls::call_lists& folded_calls::all() {
    // Never destroyed, so static events can still call drop() at exit.
    static auto& lists = *new call_lists;
    return lists;
}

void folded_calls::put(std::unique_ptr<call> in_call) {
    // The new call joins the back and its wait starts afresh, which debounces.
    std::erase_if(all().waiting,
                  [&](auto& each) { return each->sender == in_call->sender && each->key == in_call->key; });
    all().waiting.push_back(std::move(in_call));
}

void folded_calls::drop(const event_base& in_sender) {
    std::erase_if(all().waiting, [&](auto& each) { return each->sender == &in_sender; });
    // Reset, not erased, because deliver() may be indexing this list.
    for (auto& each : all().due) {
        if (each && each->sender == &in_sender) each.reset();
    }
}

bool folded_calls::call::pass_frame() {
    if (frames > 0) return --frames == 0;
    seconds -= is_real ? clocks::real_frame_time() : clocks::frame_time();
    return seconds <= 0;
}

void folded_calls::deliver() {
    auto& [waiting, due] = all();
    for (auto& each : waiting) {
        if (each->pass_frame()) due.push_back(std::move(each));
    }
    std::erase(waiting, nullptr);
    for (size_t i = 0; i < due.size(); ++i) {
        // Moved out so that the call and its arguments survive drop() or clear() from a handler;
        // new raises go to waiting for a later delivery.
        if (auto now = std::move(due[i])) now->run();
    }
    due.clear();
}

void folded_calls::clear() {
    all().waiting.clear();
    for (auto& each : all().due) each.reset();
}
