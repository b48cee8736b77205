#include "game/save/save_data_mgr.h"

namespace ns_save_data {

bool save_data_mgr::save_local(save_data_interface&, bool, bool) { return false; }

}  // namespace ns_save_data
