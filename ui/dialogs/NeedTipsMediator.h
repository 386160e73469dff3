#pragma once

#include "framework/DataModelManager.h"
#include "ui/Window.h"

namespace engine {
class Button;
class Toggle;
}  // namespace engine

namespace G {

class NeedTipsView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/NeedTips/NeedTipsView";

  Ref<Toggle> toggleSave;
  Ref<Button> btnGo, btnCancel, btnClose;

 protected:
  void Fields(Binder& b) override;
};

// Too little copper: offers the way to the money tree.
class NeedTipsMediator : public WindowMediator<NeedTipsView>, public IDataModel {
 public:
  NeedTipsMediator();
  void Reset() override { _isShowTips = false; }

 private:
  void Show();
  void Hide();
  void Go();
  void Save(bool on) { _isShowTips = on; }

  bool _isShowTips = false;  // the player wants to go there without being asked
};

}  // namespace G
