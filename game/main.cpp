#include "engine/host/launch.h"
#include "engine/net/http_network.h"
#include "game/app/game_loop.h"
#include "game/core/conf.h"
#include "game/net/deployment.h"

static void start() {
    static std::unique_ptr<http_network> network;
    if (!deployment::read().is_local()) {
        network = std::make_unique<http_network>(http_network::settings{.reuses_connections = false});
        http::use(network.get());
    }
    game_loop::start();
}

int main(int in_count, char** in_arguments) {
    return launch(in_count, in_arguments,
                  {conf::APP_NAME.data(), start, game_loop::update, game_loop::end});
}
