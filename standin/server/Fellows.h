#pragma once

#include "standin/server/Scenes.h"

// Who fights beside a player: his companion, and the common people whom he leads. Common people also strike back.
void LeadFellows(Role& leader);
void FightBack(Role& common);

void LeadFellow(const Role& leader, Role& common);  // also one who isn't of his team

// Whom one of the common people fights from now on; 0 for nobody.
void SetFoe(Role& common, std::int64_t foe);
std::int64_t FoeOf(const Role& common);
