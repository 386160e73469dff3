#pragma once

struct Role;

// The seconds that today's race has taken. 0 for whoever hasn't finished it.
int RaceTime(const Role& role, int course);
