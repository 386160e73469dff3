#pragma once

#include "util/Names.h"

namespace G {

enum class FunctionList {
  title,
  deliciousFood,
  twelveMeridians,
  shengong,
  wuxueAssembly,
  wuxueStudy,
  wuxueUnderstand,
  dressPromotion,
  WeaponDecoration,
  dazzlePromotion,
  equipIntensify,
  equipMake,
  equipRefine,
  equipWash,
  gemFill,
  skillAssemble,
  skillWuLian,
  horseActivation,
  horseControl,
  horseSkill,
  horseMaster,
  mingpan,
  stronger,  // the general window, which ends every menu
};

// The entries of the menu "become stronger": when each is due, what it is called and which window it opens.
class StrongerEntry {
 public:
  static std::vector<FunctionList> Due();  // in order, without the last
  static Str Name(FunctionList entry);
  static void Open(FunctionList entry);

 private:
  struct Way;
  static std::span<const Way> Ways();
  static const Way& WayOf(FunctionList entry);
};

}  // namespace G
