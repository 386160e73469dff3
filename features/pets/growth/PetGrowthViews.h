#pragma once

#include "engine/scene/Component.h"
#include "features/pets/widgets/PetSkillItem.h"

namespace G {

class CommonProgressBar;
class ItemCell;
class PlayerPet;
struct Pet;

// A row "name, now, next". In the lists of a growing pet the first is that of the power.
struct PetAttributeItem : Component {
  Ref<Text> txtName, txtValue1;
  Ref<Text> txtValue0;  // not in every template, as the arrow
  Ref<SceneNode> arrow;

  // An empty name keeps the label; a negative next value hides it.
  void SetAttribute(const Str& name, int valueOld, int valueNew);
  void Fields(Binder& b) override;
};
using PetAttributeItems = std::vector<Ref<PetAttributeItem>>;

// Quality, rank, name and stars, below one node.
struct PetNameParts {
  Ref<ExtendImage> imgQuality;
  Ref<Text> txtRank, txtName, txtLevel;
  Ref<Star> stars;

  void Fields(Binder& b, const std::string& prefix);
  void Show(const PlayerPet& own, const std::string& name) const;
};

// What a pet that isn't owned yet could become, and the token that activates it.
struct PetNotActiveView : Component {
  Ref<ExtendImage> imageQuality;
  Ref<Text> txtName, txtMaxPower, activeInfo, txtActiveItem;
  PetAttributeItems items;
  Ref<ItemCell> unlockItem;
  Ref<Slider> activeSlider;
  Ref<Button> btnActive;

  void Show(const Pet& pet);
  void Fields(Binder& b) override;
};

// A pet's level, and the potions that raise it.
class PetLevelUpView : public Component {
 public:
  PetNameParts head;
  Ref<Button> btnSetName;
  Ref<Text> txtPower, txtExp;
  PetAttributeItems items;
  Ref<CommonProgressBar> sliderLvUp;
  std::vector<Ref<ItemCell>> potions;
  Ref<SceneNode> tipNotLvMax, tipLvMax;

  void Show(const Ptr<PlayerPet>& own);

 protected:
  void Fields(Binder& b) override;

 private:
  void ShowExperience(const PlayerPet& own);
  static void ShowPotion(ItemCell& cell, int itemId, const Ptr<PlayerPet>& own);
  static void ExpItemClick(int itemId, int itemCount, const PlayerPet& own);
};

struct PetRankUpView : Component {
  PetAttributeItems items;
  Ref<SceneNode> arrow, Rank1, maxRankGo, rankUpPanel, effectRankUp0, effectRankUp1;
  Ref<Text> txtRank0, txtRank1;
  std::vector<Ref<ItemCell>> itemCells{3};
  Ref<Button> btnRankUp;

  void Show(const PlayerPet& own);
  void PlayEffect();
  void Fields(Binder& b) override;

 private:
  bool ShowCost(int rank);  // true when all of it is at hand
};

struct PetStarUpView : Component {
  PetAttributeItems petAttributeItems;
  PetSkillPair skills;
  Ref<Star> stars;
  Ref<ItemCell> starUpItem;
  Ref<Text> txtNumber, txtName, txtResource;
  Ref<Slider> slider;
  Ref<Button> btnStarUp;
  Ref<ExtendImage> imgResource;
  Ref<SceneNode> panelStarUp, panelMaxStar;

  void Show(const PlayerPet& own);
  void Fields(Binder& b) override;

 private:
  bool ShowCost(const PetStar& star);  // true when all of it is at hand
};

}  // namespace G
