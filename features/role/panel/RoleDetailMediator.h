#pragma once

#include "ui/Window.h"

namespace G {

struct RoleDetailView : BaseUIView {
  static constexpr char kTemplate[] = "Template/RoleAttribute/RoleDetailAttributeView";

  Ref<Button> btnMask, btnClose;
  std::vector<Ref<Text>> names, values;  // from attribute 1 on

  void Fields(Binder& b) override;
};

// Lists all of the role's attributes.
class RoleDetailMediator : public WindowMediator<RoleDetailView> {
 public:
  RoleDetailMediator();

 private:
  void Show();
  void Fill();
  void Close() { view.Close(); }
};

}  // namespace G
