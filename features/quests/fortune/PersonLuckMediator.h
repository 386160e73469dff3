#pragma once

#include "net/Asked.h"
#include "ui/Window.h"

namespace G {

class ExtendImage;
class PersonLuckFortuneVO;

// A step of the chain: what is to be done, how far it is, and what it brings.
struct PersonLuckStep : Component {
  Ref<Text> name, description, progress;
  Ref<SceneNode> rewards, done;

  void Fields(Binder& b) override;
  void Show(const PersonLuckFortuneVO& chain, int index) const;
};

struct PersonLuckPanel : BaseUIView {
  static constexpr char kTemplate[] = "UI/PersonLuck/PersonLuckPanel";

  Ref<Button> btnClose, btnAccept, btnRefresh, btnDrop, btnGo;
  std::vector<Ref<PersonLuckStep>> steps;
  Ref<SceneNode> empty, cost;
  Ref<ExtendImage> costIcon;
  Ref<Text> txtCost;

  void Fields(Binder& b) override;
};

// The chain of three fortune quests: the player takes it as it is, has another drawn, or gives it up.
class PersonLuckMediator : public WindowMediator<PersonLuckPanel> {
 public:
  PersonLuckMediator();

 private:
  void Open();
  void Refresh();
  void OnChain() { redrawing_.Take(); }
  void Accept();
  void Redraw();  // for its price

  Asked<> redrawing_;  // the next chain must be seen before it is taken or given back
};

}  // namespace G
