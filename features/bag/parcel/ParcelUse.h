#pragma once

#include "features/items/ItemVO.h"
#include "features/items/KindRule.h"

namespace G {

// What the bag's use button does, by the item's sub-kind. Most materials lead to the window that consumes them.
class ParcelUse : NoteSender {
 public:
  // Pop-ups are put under `place`.
  static void Dispatch(const Ptr<ItemVO>& item, const Ref<SceneNode>& place);

 private:
  struct Use {
    Ptr<ItemVO> item;
    Row<NewItemPo> po;
    Ref<SceneNode> place;
  };
  using Rule = KindRule<Use>;
  using Action = Rule::Action;

  static std::vector<Rule> Rules();
  static Action OpenMeridians(bool (*isOpen)());
  template <class Model>
  static Action OpenDecorations(int page);
  static Action UseOutsideDungeons(const char* refusal);

  static void sendUseItemOne(const Use& use);
  static void AskCount(const Use& use);
  static void UseResource(const Use& use);
  static void Consume(const Use& use);
  static void UseHeroItem(const Use& use);
  static void UseLook(const Use& use);
  static void ReadSchoolBook(const Use& use);
  static void OpenFood(const Use& use);
  static void OpenHorse(const Use& use);
  static void OpenPetLevel(const Use&);
  static void OpenArtifact(const Use&);
};

}  // namespace G
