#pragma once

#include "util/Names.h"

// All as the server sends them, in a `GameTest`. The items are those of the table "NewItem".

// A new stack in the first free slot of the bag, which it answers.
int GiveItem(int itemId, int count = 1);
// In place of what that slot holds: 2001 is the first of the warehouse, 3001 the first of the worn equipment.
void GiveItem(int itemId, int count, int slot);
void TakeItem(int slot);
// Sets a currency or another resource point, without a tip.
void GivePoint(int pointId, int value);
void GiveBagCells(int cells);
