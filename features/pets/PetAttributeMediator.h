#pragma once

#include "features/items/ItemVO.h"
#include "features/pets/growth/PetGrowthViews.h"
#include "framework/DataModelManager.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class PetModelView;

enum class PetFunction { Info, RankUp, StarUp };

struct PetAttributeView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Pet/PetAttributeView";

  struct Tab {
    Ref<Toggle> toggle;
    Ref<Text> label;
    Ref<SceneNode> redPoint, panel;
  };
  std::array<Tab, 3> tabs;  // by `PetFunction`
  Ref<ToggleGroup> tabGroup;
  Ref<LoopList> petVerticalScrollRect;
  Ref<PetNotActiveView> viewNotActive;
  Ref<PetLevelUpView> viewLevelUp;
  Ref<PetRankUpView> viewRankUp;
  Ref<PetStarUpView> viewStarUp;
  PetNameParts name;
  PetSkillPair skills;
  Ref<SceneNode> panelName, panelSkill, arrowBotton, effectRoot, companionsDot;
  Ref<Button> btnReset, btnCompanions;
  Ref<Text> txtPower;
  Ref<PetModelView> petModelView;

  Tab& TabOf(PetFunction function) { return tabs.at(static_cast<int>(function)); }
  void UpdatePerSecond() override;  // the dot of the companions

 protected:
  void Fields(Binder& b) override;
};

// The first page of the pet panel: all pets, and the activation, level, rank and star of the selected one.
class PetAttributeMediator : public WindowMediator<PetAttributeView>, public IDataModel {
 public:
  static constexpr char NAME[] = "PET_ATTRIBUTE_MEDIATOR";

  PetAttributeMediator();
  static Ref<PetAttributeMediator> Instance();
  void Reset() override;

  // Opens the panel on that pet: on its activation or, when it is owned, on its stars.
  static void OpenForToken(int petId);
  static void OpenOn(int petId, const char* function);  // "unlock" or "starUp"
  void Preselect(int petId);                            // for the next showing
  void switchPet(int petId);

  int selectedPetIndex = -1;  // a pet's id; below 0 the page chooses
  bool isJump = false;        // the next showing keeps it
  PetFunction selectedFunctionIndex = PetFunction::Info;

 private:
  Ptr<PlayerPet> selectedPet() const;
  void Show(const Ref<SceneNode>& page);
  void Bind();
  void ShowAnew();
  void ShowModel();
  void ShowArrow();
  int ShowList();  // answers the row of the selected pet
  void Refresh();
  void refreshTab();
  void ShowTabRedPoints(const PlayerPet& own);
  void SelectTab(PetFunction function);
  void ShowInfo(const Ptr<PlayerPet>& own);

  void OnPetChanged(const List<int>& petAndKind);
  void UsePotions(const List<int>& itemCountAndPet);
  void OnItemsChanged(const ItemList& items);
  void OnItemRemoved(const Ptr<ItemVO>& item) { UpdateRedPoint(*item); }
  static bool UpdateRedPoint(const ItemVO& item);  // false when it is nothing for pets
  void OnCopperChanged();
  void PlayRankEffect() { view->viewRankUp->PlayEffect(); }
  void OnRenamed();
};

}  // namespace G
