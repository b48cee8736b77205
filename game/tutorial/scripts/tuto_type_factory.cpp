/*
 * Keeps one maker function for each tutorial index and calls it to build that script on request.
 */
#include "game/tutorial/scripts/tuto_type_factory.h"

namespace ns_tutorial {

namespace {
// constinit guarantees the empty table exists before registrations in other files run.
constinit std::array<tuto_type_factory::maker, static_cast<size_t>(tutorial_enum::index::END)>
    script_makers{};
}

tuto_type_factory::script_ptr tuto_type_factory::make(tutorial_enum::index in_index) {
    const auto at = static_cast<size_t>(in_index);
    return at < script_makers.size() && script_makers[at] ? script_makers[at](in_index) : nullptr;
}

bool tuto_type_factory::add(tutorial_enum::index in_index, maker in_maker) {
    script_makers.at(static_cast<size_t>(in_index)) = in_maker;
    return true;
}

}  // namespace ns_tutorial
