/*
 * Declares the controller of the soul window, whose note handlers and click steps share two
 * selections, a soul row and an experience item.
 */
#pragma once

#include "features/pets/SoulProxy.h"
#include "features/pets/souls/SoulView.h"
#include "ui/Window.h"

namespace G {

// The window in which warrior souls are activated, levelled and given their skills.
class SoulMediator : public WindowMediator<SoulView> {
 public:
  SoulMediator();

 private:
  void Show();
  void Initialise();
  void SetInfo();
  void ShowTotalPower();
  void OnItemsChanged();
  void OnSoulChanged(SoulChange change);

  void OnEntryClicked(const Ref<SoulItem>& entry);
  void OnClickItem(const Ref<SoulItem>& entry);
  void ShowPanel(Row<SoulPo> po);
  void SetSoulAttr(Row<SoulPo> po);
  void ShowSkillTips(Row<PassiveSkillPo> skill) { view->tips.Show(skill); }

  void OnSelectPropItem(const Ref<SoulPropItem>& cell);
  void OnPropItemClick(const Ref<SoulPropItem>& cell);
  void OnActivation() const;

  // Null from the opening until the selected row clicks itself.
  Ref<SoulItem> selectSoulItem;
  // Null after a change of soul, until ShowPanel picks the first cell of levelUp.
  Ref<SoulPropItem> selectPropItem;
};

}  // namespace G
