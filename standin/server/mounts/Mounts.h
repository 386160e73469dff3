#pragma once

#include "standin/server/People.h"

// The model that is seen in place of the mount that the role rides; 0 for none.
int SkinOf(const Role& role);
// What `own` of a mount's attribute has become by the role's horsemanship.
int Ridden(const Role& role, int attribute, int own);
