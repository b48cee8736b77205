#pragma once
#include <string>
#include <vector>

#include "game/battle/abilities/ability_stat_data.h"

// One ability that the shipped game grants, as its source builds the record.
struct shipped_grant {
    // Where the source puts the record. A kind that doesn't belong there is dropped without a word.
    enum class route {
        TEAM,      // the team-wide store
        RUN_ITEM,  // used at once if it can be, else the team-wide store
        SOLDIER,   // the team-wide store and the soldier's own container
        MONSTER    // the monster's own container
    };

    std::string source;
    route way;
    ns_ability::ability_stat_data record;
};

// From the loaded tables. A source with levels or tiers gives its strongest record.
std::vector<shipped_grant> shipped_grants();
