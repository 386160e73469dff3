#pragma once

#include "features/pets/widgets/PetSkillItem.h"
#include "features/pets/widgets/PetTipView.h"
#include "ui/Window.h"

namespace G {

class PlayerPet;

struct PetPropTipView : PetTipView {
  static constexpr char kTemplate[] = "Template/Pet/PetPropTipView";

  Ref<SceneNode> removePowerPanel, battlePowerPanel, loseLeaderPanel, line0, line1, panelBtns;
  Ref<ExtendImage> imgHead, imgQuality, imgQualityCircle, imgQualityBg;
  Ref<Text> txtLevel, txtName, txtPower, txtRemovePower, txtBattlePower;
  PetSkillPair skills;
  Ref<Button> btnRest, btnLeader, btnBattle;

  PetPropTipView();
  void Fields(Binder& b) override;
};

// The tip of a pet on the battle page, with what can be done with it from its place.
class PetPropTipMediator : public WindowMediator<PetPropTipView> {
 public:
  PetPropTipMediator();

 private:
  void Show(int petId);
  void Fill(const PlayerPet& own);
  void OfferActions(const Ptr<PlayerPet>& own);
  static void PutIntoBattle(int petId);
  void Close() { view.Close(); }
};

}  // namespace G
