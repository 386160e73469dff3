#pragma once

#include "framework/DataModelManager.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class ExtendImage;
class PetModelView;
class PetSkillItem;
class TeamPet;

// A slot of the battle team: with a pet, empty, ready to be unlocked, or out of reach.
class PetBattleItem : public Component {
 public:
  Ref<Button> panelHavePet, panelCanBattle, panelCanUnlock, btnRemove;
  Ref<SceneNode> panelNotUnlock, redPoint, leaderLabel;
  Ref<PetModelView> petModelView;
  Ref<ExtendImage> imgQuality;
  Ref<Text> txtLevel, txtWuXue;

  void UpdateItem(int slotPosition);
  void UpdateRedPoint();

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  Ptr<TeamPet> Slot() const;
  void ShowNeeds(const TeamPet& slot);
  void FieldStrongest() const;

  int position = 1;
};

struct PetBattleView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Pet/PetBattleView";

  Ref<Text> txtPower;
  Ref<LoopList> scrollRect;
  Ref<SceneNode> none;  // that could fight
  std::vector<Ref<PetBattleItem>> battleItems;
  Ref<PetSkillItem> petLeaderSkilItem;
  std::vector<Ref<PetSkillItem>> petPassiveSkillItem;
  Ref<Button> btnReplaceLeader;

  void Fields(Binder& b) override;
};

// The second page of the pet panel: the five slots, the pets that could fill them, and the skills that they give.
class PetBattleMediator : public WindowMediator<PetBattleView>, public IDataModel {
 public:
  static constexpr char NAME[] = "PET_BATTLE_MEDIATOR";

  PetBattleMediator();
  static Ref<PetBattleMediator> Instance();
  void Reset() override { selectedPetIndex = -1; }
  void switchPet(int petId);

  int selectedPetIndex = -1;  // a pet's id

 private:
  void Show(const Ref<SceneNode>& page);
  void updateLeftPet();
  void updateSkill();
  void updatePetBattlePanel(std::optional<int> position);  // none: all
  void OnPetChanged(const List<int>& petAndKind);
  void OnSlotChanged(int position);
  void OnUnlockNeedChanged();
  void RefreshRedPoints();
};

}  // namespace G
