/*
 * Fills recycling lists with numbered entries and logs the index of a tapped row. A list makes its
 * entries in init and again on each reload, and hands them to its base as a whole; a row gets its
 * entry through refresh.
 */
#include "game/tools/list_view_test.h"

#include "engine/scene/binder.h"

REGISTER_COMPONENT(ns_list_view::list_view_test);
REGISTER_COMPONENT(ns_list_view::list_view_test_controller);
REGISTER_COMPONENT(ns_list_view::list_view_test_controller_h);
REGISTER_COMPONENT(ns_list_view::list_view_test_controller_hv);
REGISTER_COMPONENT(ns_list_view::list_view_test_controller_vh);

namespace ns_list_view {

void list_view_test::bind(binder& b) {
    b.part("nIndex", nIndex_);
    b.optional_part("txtName", txtName_);
    b.action("onClick", &list_view_test::onClick);
}

bool list_view_test::refresh(const list_view_test_data& in_data) {
    // The base decides first; when it returns false, the labels keep their text.
    if (!list_view_recycle_item::refresh(in_data)) return false;
    set_text(nIndex_, format_text("{}", in_data.index));
    set_text(txtName_, in_data.name);
    return true;
}

void list_view_test::onClick() { log_info("list_view_test", "onClick : {}", data().index); }

// These members are defined outside the header, so a further list type must be instantiated in
// this file, or it will not link.
template <class LIST>
void list_view_test_of<LIST>::bind(binder& b) {
    LIST::bind(b);
    b.action("reload_same", &list_view_test_of::reload_same);
    b.action("reload_half", &list_view_test_of::reload_half);
    b.action("reload_double", &list_view_test_of::reload_double);
}

template <class LIST>
void list_view_test_of<LIST>::init() {
    LIST::init();
    // Comes after the base's init; the first load has 101 entries.
    LoadData(data_count_);
}

template <class LIST>
bool list_view_test_of<LIST>::LoadData(int in_count) {
    std::vector<list_view_test_data> made;
    // A count of 3 gives the indexes 0, 1 and 2, each with its number as name.
    for (int i = 0; i < in_count; ++i) made.push_back({i, format_text("{}", i)});
    return this->set_data_list(std::move(made));
}

}  // namespace ns_list_view
