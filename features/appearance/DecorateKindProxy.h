#pragma once

#include "features/appearance/DecorateKind.h"
#include "framework/GameFacade.h"

namespace G {

struct DecoPo;

// The catalogue of one kind of decoration, and what the player can do with each. What is owned is the overview's.
class DecorateKindProxy : public GameProxy {
 public:
  static constexpr int MAX_STAR_LEVEL = 6;  // grades, from 0 on

  const DecorateKind& kind;
  int wantedItem = 0;  // whose decoration is chosen once the page opens

  // In the order of the last `UpdateList`, which puts those first that can be unlocked or raised.
  const std::vector<Row<DecoPo>>& Catalogue();
  void UpdateList();

  static DecorateAttributes AttributesAt(const DecoPo& deco, int grade);
  static int NeedItemNum(const DecoPo& deco, int grade);  // to reach it; grade 0 is the unlocking
  static int GetDecoStarLevel(const DecoPo& deco);
  int WornId() const;
  int GetPower();

  static bool IsCanUnlock(const DecoPo& deco, bool isTip);
  static bool IsCanUp(const DecoPo& deco, bool isTip);
  static bool CanGrow(const DecoPo& deco) { return IsCanUnlock(deco, false) || IsCanUp(deco, false); }
  bool IsCanDecorate(const DecoPo& deco) const;
  bool IsOpen() const;
  bool IsRedPoint();

  static void ReqC2SUnlockDeco(int decoId);
  static void ReqC2SUpGrade(int decoId);
  static void ReqC2SUpDeco(int decoId);  // wears it

 protected:
  explicit DecorateKindProxy(const DecorateKind& ofKind) : kind(ofKind) {}

 private:
  static bool Affords(const DecoPo& deco, int grade, bool isTip);

  std::vector<Row<DecoPo>> catalogue_;
};

class DecoratePhotoProxy : public DecorateKindProxy {
 public:
  static DecoratePhotoProxy& Instance() { return Module<DecoratePhotoProxy>(); }
  DecoratePhotoProxy() : DecorateKindProxy(DecorateKind::kPhoto) {}
};

class DecoratePopProxy : public DecorateKindProxy {
 public:
  static DecoratePopProxy& Instance() { return Module<DecoratePopProxy>(); }
  DecoratePopProxy() : DecorateKindProxy(DecorateKind::kPop) {}
};

}  // namespace G
