#include "engine/host/launch.h"
#include "engine/scene/scenes.h"

int main(int in_count, char** in_arguments) {
    return launch(in_count, in_arguments, {"A hero and a backpack", [] { scenes::load("kit"); }});
}
