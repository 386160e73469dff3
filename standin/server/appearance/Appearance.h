#pragma once

#include "standin/server/People.h"

// What others see of a role: models, the looks that they belong to, and what adorns its portrait and its chat lines.
struct Clothes {
  int body = 0, weapon = 0, wings = 0;
  int bodyDress = 0, weaponDress = 0, wingDress = 0;
  int frame = 0, bubble = 0;
};
Clothes ClothesOf(const Role& role);
int RiddenDress(const Role& role);  // the mount's; 0 on foot
