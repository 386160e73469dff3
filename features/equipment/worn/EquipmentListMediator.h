#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class DynamicInfinityListRenderer;
class ItemIconCell;
struct EquipInfoVO;

// A piece with its power, and the button that puts it on or takes it off.
struct EquipListItem : DynamicInfinityItem {
  Ref<Text> m_equipName, m_FightingCapacity, m_NeedLV, txtEquip;
  Ref<SceneNode> m_FightCUp, m_FightCDown;
  Ref<Button> m_BtnEquip;
  Ref<ItemIconCell> itemCell;

  void Fields(Binder& b) override;
  void OnRenderer() override;

 private:
  void ShowPower(const EquipInfoVO& info) const;
  void ShowTip(const EquipInfoVO& info) const;
  static void WearOrTakeOff(const EquipInfoVO& info);
};

struct EquipmentListView : BaseUIView {
  static constexpr char kTemplate[] = "Template/EquipmentList/EquipmentListView";

  Ref<Button> mask, btnClose, btnEquipMake;
  Ref<Text> txtTile;
  Ref<SceneNode> tipPosPreset;
  Ref<DynamicInfinityListRenderer> m_dynList;

  void Fields(Binder& b) override;
  void Created() override;
};

// Lists what the role wears and could wear at one position.
class EquipmentListMediator : public WindowMediator<EquipmentListView> {
 public:
  EquipmentListMediator();

 private:
  void Open(int position);
  void Initialise();
  void Refresh();
  void MakeRoomFor(const Ref<BaseUIView>& window);
  void Close();
  static std::vector<Ptr<EquipInfoVO>> Pieces(int position);  // the worn one, then the strongest first

  int m_ShowEquipType = 0;  // while it is closed or fading
};

}  // namespace G
