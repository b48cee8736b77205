#include "engine/host/launch.h"
#include "game/app/game_loop.h"
#include "game/core/conf.h"

int main(int in_count, char** in_arguments) {
    return launch(in_count, in_arguments,
                  {conf::APP_NAME.data(), game_loop::start, game_loop::update, game_loop::end});
}
