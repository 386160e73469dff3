#pragma once

#include <optional>

#include "engine/scene/Component.h"
#include "util/Cell.h"
#include "util/Names.h"

namespace G {

class ApperanceModelView;
class HorseShowModelView;
class PetModelView;
struct NewItemPo;

// The groups that the rigs of previews are released with.
enum class ShowModelType {
  HorseDefault = 3,
  PetDefault = 10,
  Free_buy = 421,
  EveryDayAward = 653,
  SevenDayTarget = 654,
  Vip = 655,
  Get_Way = 675,
  Shop_Buy = 676,
  Default = 777,
};

// Shows a reward in the preview of its kind: a pet, a look or a mount.
class ShowModelView : public Component {
 public:
  enum : int { Pet = 1, Fashion = 2, Weapon = 3, Dazzle = 4, Horse = 5 };
  struct Subject {
    int type, id;  // type 0 shows nothing
  };

  Ref<ApperanceModelView> apperanceModelView;
  Ref<SceneNode> petModelSceneNode, horseModelSceneNode;
  Ref<PetModelView> petModelView;
  Ref<HorseShowModelView> horseShowModelView;

  // The pet or the dress that an item unlocks; none for any other item.
  static std::optional<Subject> UnlockedBy(const NewItemPo& item);

  // "kind|id", or "kind|career|id,…" with an entry for each career.
  void ShowModel(Cell str, G::ShowModelType modelType);
  void ShowModelType(int type, int id, G::ShowModelType modelType);
  static void UnShowModel(G::ShowModelType modelType);

 protected:
  void Fields(Binder& b) override;
  void Destroyed() override;

 private:
  void ShowLook(int dressId, std::string_view part);

  G::ShowModelType Type = G::ShowModelType::Default;
};

}  // namespace G
