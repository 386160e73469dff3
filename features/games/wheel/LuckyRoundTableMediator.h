#pragma once

#include "ui/Window.h"

namespace G {

struct LuckyRoundTableView : BaseUIView {
  static constexpr char kTemplate[] = "UI/LuckyRoundTable/LuckyRoundTableTemplate";
  static constexpr int kMostSlots = 8;

  std::vector<Ref<Text>> slots;  // clockwise from the top
  Ref<SceneNode> pointer, drawn;
  Ref<Text> result, rule, txtDraw;
  Ref<Button> btnClose, btnDraw;

  void Fields(Binder& b) override;
  void ShowSlots(const std::vector<std::string>& names) const;
};

// The lucky wheel, which may be turned once: its pointer runs to the slot that the server has drawn.
class LuckyRoundTableMediator : public WindowMediator<LuckyRoundTableView> {
 public:
  LuckyRoundTableMediator();

 private:
  static std::vector<std::string> SlotNames();

  void Show();
  void TakeInfo();
  void Refresh();
  void Draw();
  void TurnToPrize();
  void Turn(float seconds);
};

}  // namespace G
