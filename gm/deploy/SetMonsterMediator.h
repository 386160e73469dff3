#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

struct SetMonsterView : BaseUIView {
  static constexpr char kTemplate[] = "Template/SetMonster/SetMonsterView";

  Ref<TextInput> Monsterid, Priority, DalayEnter, DirectTrigger, Groupid, Interval, Rotate, MonsterNum, MonsterRange,
      Tag;
  Ref<TextInput> ActiveRangeSize, AiBehaviour, Pathname, PathType;  // shown only: the file gets 0 for them
  Ref<Button> AddMonsterBtn, ExportXMLBtn, ReadXMLBtn, closeBtn;

  void Fields(Binder& b) override;
};

// The window of the deploy editor.
class SetMonsterMediator : public WindowMediator<SetMonsterView> {
 public:
  SetMonsterMediator();

 private:
  void Show();
  void AddMonsterBtnOnClick();
};

}  // namespace G
