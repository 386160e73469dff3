#pragma once

#include "features/role/panel/RoleAttributeView.h"
#include "ui/Window.h"

namespace G {

// The first page of the role's window: who the role is, its attributes, its power and its looks.
class RoleAttributeMediator : public WindowMediator<RoleAttributeView> {
 public:
  RoleAttributeMediator();

 private:
  static std::string TitleText();
  void Show(const Ref<SceneNode>& page);
  void Hide() { view.Close(true, true); }
  void Bind();
  void Fill();
  void ShowAttributes();
  void ShowTitle();
  void ShowTitleDot();
  void ShowLevel();
  void ShowWorldLevel();
  void ShowArtifact();
  void ShowServerLevel(const Ptr<ServerLevelVO>& server) { view->ShowServerLevel(*server); }
  void HideTips() { view->HideTips(); }
};

}  // namespace G
