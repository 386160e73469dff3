#pragma once

#include "net/messages/Shared.h"

msg::KvIntInt RollEntry(int tier);  // of a piece
