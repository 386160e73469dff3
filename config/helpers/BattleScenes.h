#pragma once

#include "config/records/SystemParamPo.h"

namespace G {

// Where the battles between players are fought, as the global parameters say. 0 where they don't.
inline int ArenaScene() { return ParamInt(SystemParamType::SST); }
inline int MingGuangScene() { return ParamInt(SystemParamType::HSZD); }
inline int GuildWarScene() { return ParamInt(205, 7); }
inline int GuildWarCamp() { return ParamInt(205, 8); }  // where both guilds wait
inline int GuildFinalScene() { return ParamInt(209, 3); }

}  // namespace G
