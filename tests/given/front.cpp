#include "tests/given/given.h"

// returning_player: the intro and every tutorial count as done. Use it once the local saves are loaded.
GIVEN(returning_player) { return given("tutorials_done"); }
