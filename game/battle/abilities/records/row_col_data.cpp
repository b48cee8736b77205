/*
 * Maps a grid cell to the archive keys row_ and col_.
 */
#include "game/battle/abilities/records/row_col_data.h"

#include "engine/base/archive.h"

void row_col_data::fields(archive& a) {
    a("row_", row);
    a("col_", col);
}
