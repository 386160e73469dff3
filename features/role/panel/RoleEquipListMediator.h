#pragma once

#include "features/equipment/EquipPowerVO.h"
#include "framework/DataModelManager.h"
#include "ui/Window.h"

namespace G {

class ItemIconCell;
struct ItemVO;

// One position of the worn equipment.
struct RoleEquipItem : Component {
  Ref<Toggle> equipToggle;
  Ref<ItemIconCell> itemCell;
  Ref<Text> txtLv;
  Ref<SceneNode> redPoint;

  void Fields(Binder& b) override;
  void Show(const Ptr<ItemVO>& piece, int enhanceLevel) const;  // the level is the position's, also without a piece
};

class RoleEquipListView : public Component {
 public:
  Ref<ToggleGroup> group;
  std::array<Ref<RoleEquipItem>, kEquipPositions> listItem;  // from position 1 on
  Ref<SceneNode> chuandaiEffect;

  void showEffect(int subType);  // for a second, on that position
  void clearEffect() { StopRoutines(); }

 protected:
  void Fields(Binder& b) override;
  void Created() override;
};

// The worn equipment around the role's model. Choosing a position opens the list of its pieces.
class RoleEquipListMediator : public Mediator, public IDataModel {
 public:
  RoleEquipListMediator();
  void Reset() override { _subType = 0; }

 protected:
  Ref<SceneNode> ViewNode() const override { return view ? RefTo(&view->Node()) : Ref<SceneNode>(); }

 private:
  void Show(const Ref<SceneNode>& list);
  void Close();
  void ShowPieces();
  void Refresh();
  void OnRemoved(int position);
  void Choose(int position);
  void ChooseNone();  // its list has closed
  void equipToggleEvent(bool isOn, int equipType) const;

  Ref<RoleEquipListView> view;
  int _subType = 0;  // the position to choose when the list next shows
};

}  // namespace G
