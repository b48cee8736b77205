#pragma once
#include <memory>

#include "game/tutorial/tutorial_enum.h"

namespace ns_tutorial {

class tuto_type_abstract;

// Builds the script of a tutorial index. Each script registers itself next to its class:
//
//     REGISTER_TUTORIAL(HINT_FOOD, tuto_hint_food);
class tuto_type_factory {
  public:
    using script_ptr = std::shared_ptr<tuto_type_abstract>;
    using maker = script_ptr (*)(tutorial_enum::index);

    static script_ptr make(tutorial_enum::index in_index);  // null for an index without a script
    static bool add(tutorial_enum::index in_index, maker in_maker);
};

#define REGISTER_TUTORIAL(name, script)                                                                  \
    static const bool IS_REGISTERED_##name = tuto_type_factory::add(                                     \
        tutorial_enum::index::name, [](tutorial_enum::index in_index) -> tuto_type_factory::script_ptr { \
            return std::make_shared<script>(in_index);                                                   \
        })

}  // namespace ns_tutorial
