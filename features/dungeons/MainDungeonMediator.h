#pragma once

#include "features/dungeons/DungeonAccountData.h"
#include "framework/Mediator.h"

namespace G {

// Chooses how a won dungeon ends.
class MainDungeonMediator : public Mediator {
 public:
  MainDungeonMediator();

 private:
  void CreateWinAccountPanel(const Ptr<DungeonAccountData>& account);
};

}  // namespace G
