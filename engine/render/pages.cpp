/*
 * Keeps one global list of pages, addressed by numbers that count from 1, so that 0 can mean none.
 */
#include "engine/render/pages.h"

namespace {
std::vector<pages::page>& all_pages() {
    static std::vector<pages::page> all;
    return all;
}
}  // namespace

int pages::add(page in_page) {
    in_page.changed_to = in_page.height;
    all_pages().push_back(std::move(in_page));
    // After the push, the count is the new page's number. Growing the list may move the pages, so
    // pointers from get don't survive an add.
    return count();
}

pages::page* pages::get(int in_number) {
    return in_number > 0 && in_number <= count() ? &all_pages()[static_cast<size_t>(in_number - 1)] : nullptr;
}

int pages::count() { return static_cast<int>(all_pages().size()); }
void pages::clear() { all_pages().clear(); }
