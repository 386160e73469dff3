#pragma once

#include "standin/server/People.h"

enum class Relation { None, Friend, Black };

// Friends and their groups, profiles and wishes.
void ServeFriends(GameServer& server);

Relation RelationTo(const Role& role, const Role& other);
// Wherever the other one speaks: nobody hears whom he has on his blacklist.
bool Hears(const Role& listener, const Role& speaker);
int CountFriends(const Role& role);
// How close they are; changes for both.
int Friendliness(const Role& role, const Role& other);
void GrowCloser(Role& role, Role& other, int by);
