#pragma once

#include "engine/scene/Component.h"
#include "features/pets/PetSummon.h"

namespace G {

class ExtendImage;

// A pet's head in the lists of the exchange and of the odds.
class PetHeadItem : public Component {
 public:
  Ref<Button> btnJump;
  Ref<ExtendImage> imgQuality, imgQualityHead, imgHead;
  Ref<SceneNode> haveGet;
  Ref<SceneNode> imgSelected;  // not in every template, as the odds
  Ref<Text> TxtGetOdds;

  // To the pet's page, out of both windows.
  static void Jump(int petId);
  void SetPet(int petId, PetSummonType type);
  void SetPetForExchange(int petId, int index);
  void SetImgOn(bool isSelected);

 protected:
  void Fields(Binder& b) override;
};

}  // namespace G
