/*
 * Summon builds a new PetSummon on each call, so a change made to one result is not seen by the
 * next caller.
 */
#pragma once

#include "util/Names.h"

namespace G {

enum class PetSummonType { Normal, Advanced };

struct PetSummon {
  int maxFreeCountDay = 0;
  void SetRestFreeCountDay(int /*count*/) {}
};

class PetSummonProxy {
 public:
  static PetSummonProxy& Instance() {
    static PetSummonProxy instance;
    return instance;
  }
  Ptr<PetSummon> Summon(PetSummonType /*type*/) { return New<PetSummon>(); }
};

}  // namespace G
