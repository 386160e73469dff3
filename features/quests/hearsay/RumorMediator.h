#pragma once

#include "ui/Window.h"

namespace G {

class RumorItem;
class RumorWItem;
struct IRumor;

struct RumorPanel : BaseUIView {
  static constexpr char kTemplate[] = "UI/Rumor/RumorPanel";

  Ref<Button> btnClose, btnFresh;
  Ref<Text> txtLeft;
  Ref<SceneNode> noVentures;
  std::vector<Ref<RumorWItem>> slots;
  std::vector<Ref<RumorItem>> news;  // what a slot says once the player has paid for it
  std::vector<Ref<RumorItem>> ventures;

  void Fields(Binder& b) override;
  void Created() override;
};

// The hearsay of the day, and the ventures that still last. A press on a piece of hearsay leads to its NPC.
class RumorMediator : public WindowMediator<RumorPanel> {
 public:
  RumorMediator();

 private:
  void Open();
  void Refresh();
  void ShowLeft(int count);
  void Show(RumorItem& item, const Ptr<IRumor>& rumor);
  void Close() { view.Close(true, true); }
};

}  // namespace G
