#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class DazzleShowModelView;
class RoleShowModelView;
class WeaponShowModelView;
struct ModelVariable;

// Shows a look: a fashion or wings on the player's own figure, a weapon by itself.
class ApperanceModelView : public Component {
 public:
  Ref<RoleShowModelView> role;
  Ref<WeaponShowModelView> weapon;
  Ref<DazzleShowModelView> wings;

  void ShowModel(int dressId, int resourceId, std::string_view type);  // the type is a kind's word
  void showCharacterModel(int dressId, int resourceId);
  void showWeaponDecorationModel(int resourceId);
  void showDazzle(int resourceId);
  // Another player's figure. Each index has a stage of its own in the world.
  void ShowMobilModel(int clan, int bodyDressId, int bodyResourceId, int wingResourceId, int weaponResourceId,
                      int index);
  void HideModel();

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  void ShowFigure(ModelVariable figure);
  void ShowWings(int resourceId);
};

}  // namespace G
