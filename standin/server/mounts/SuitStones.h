#pragma once

#include "standin/server/People.h"

struct Stack;

// The soul stones of suits lie in the bag, and one is worn in each of sixteen cells.
void ServeSuitStones(GameServer& server);

void DescribeStone(const Stack& stone, msg::RoleItem& item);  // to the client
