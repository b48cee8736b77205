/*
 * Plays an effect by switching its node on; showing hides it first, so a running effect restarts.
 */
#include "game/battle/abilities/screens/levelup_effect.h"

#include "engine/scene/binder.h"
#include "engine/scene/node.h"

REGISTER_COMPONENT(levelup_effect);

void levelup_effect::show() {
    hide();
    body().set_active(true);
}

void levelup_effect::hide() { body().set_active(false); }
