#pragma once

#include "ui/Window.h"
#include "util/RateGate.h"

namespace G {

class DreamlandEndReward;
struct DreamlandEndData;

struct DreamlandEnd : BaseUIView {
  static constexpr char kTemplate[] = "UI/YULActivity/Dreamland of Heavenly host/DreamlandEnd";

  std::vector<Ref<DreamlandEndReward>> chests;
  Ref<SceneNode> descriptionPanel, buttonPanel;
  Ref<Text> txtTime, txtPrice;
  Ref<Button> btnClose, btnAll, btnQuit;

  void Fields(Binder& b) override;
  void Fill(int chest, std::string_view drop) const;
  void Reveal(int chest);  // that one first, then the others
};

// After a won dreamland the player draws one of three chests, and may buy the other two.
class DreamlandEndMediator : public WindowMediator<DreamlandEnd> {
 public:
  DreamlandEndMediator();

 private:
  static constexpr char kTimer[] = "DreamlandEndMediator.CountDown";

  static int Price();
  static bool CanPay();
  void Show();
  void Close() { view.Close(); }
  void Init();
  void StartCountDown();
  void Pick(int chest);
  void ShowDraw(const Ptr<DreamlandEndData>& draw);
  void TakeAll();

  RateGate picks_;
};

}  // namespace G
