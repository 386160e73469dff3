#pragma once

#include <deque>

#include "features/items/ItemVO.h"
#include "features/pets/summon/PetSummonResultView.h"
#include "ui/Window.h"
#include "ui/input/GaveWay.h"

namespace msg {
struct AwardMsg;
}

namespace G {

struct PetsDrawn;

// Stages a summon's result: the circle, then slot after slot, each pet introduced before its own.
class PetSummonResultMediator : public WindowMediator<PetSummonResultView> {
 public:
  PetSummonResultMediator();

 private:
  Ptr<PetSummon> Kind() const;
  int Draws() const { return count > 1 ? 10 : 1; }

  void Show(const PetsDrawn& drawn);
  void Close() { view.Close(); }
  void Bind();
  void SetUp(const List<msg::AwardMsg>& awards);
  void Advance();
  void IntroduceOrReveal();
  void OnSlotRevealed();
  void Finish();
  void OnSkipTapped();

  void updateTryAgain();
  void OnItemsChanged(const ItemList& items);
  void OnItemChanged(const Ptr<ItemVO>& item);
  void OnCopperChanged() { OnKindChanged(PetSummonType::Normal); }
  void OnKindChanged(PetSummonType changed);

  PetSummonType type = PetSummonType::Normal;
  int count = 0;          // of the slots in use
  int nowAnimaIndex = 0;  // as many have been revealed
  bool isSkip = false;
  std::deque<Ptr<Pet>> waitingPets_;  // for their introduction
  std::optional<float> lastClickBtnSkipTime;
  GaveWay gaveWay_;  // the animation, to the button that draws again
};

}  // namespace G
