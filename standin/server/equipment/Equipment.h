#pragma once

#include "net/messages/Shared.h"
#include "standin/server/Role.h"

msg::KvIntInt RollEntry(int tier);  // of a piece
int CountInlaid(const Role& role);  // gems in all positions
// An errand asks him to wear what he has, and he finds no other yet.
bool MustKeepGear(const Role& role);
