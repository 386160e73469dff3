#pragma once

#include "net/Asked.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/input/GaveWay.h"

namespace G {

class ItemIconCell;
struct EquipEntryItem;
struct EquipWashVO;
struct ItemVO;

struct EquipWashView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Equip/EquipWash";

  Ref<Button> btnClose, btnSave, btnWash;
  Ref<Text> txtWash, txtCost, txtTips;
  Ref<EquipEntryItem> curEntry, newEntry;
  Ref<SceneNode> noEntry;
  std::vector<Ref<ItemIconCell>> costCells;

  void Fields(Binder& b) override;
  void Created() override;
  void SetData(const Ptr<EquipWashVO>& vo) const;

 private:
  void PlayKeepEffect(const Ptr<EquipWashVO>& vo) const;
};

// The window that rolls one entry anew. The result waits beside the entry until the player keeps it or washes again.
class EquipWashMediator : public WindowMediator<EquipWashView> {
 public:
  EquipWashMediator();

 private:
  void ShowView(const Ptr<EquipWashVO>& wash);
  void CloseView() { view.Close(); }
  void Refresh();
  void OnUpgraded(const Ptr<ItemVO>& item);
  void OnAnswer();

  void WashOnClick();
  static const char* QuestionBeforeWash(const EquipWashVO& wash);  // none when nothing good would be lost
  void OnSaveEntry(const EquipWashVO& wash);
  void Request(const EquipWashVO& wash, int upType);

  Asked<> asked_;  // a result must be seen before it is kept, or washed away
  float nextWashTime_ = 0;
  GaveWay gaveWay_;  // a result, to a better one than what is worn
};

}  // namespace G
