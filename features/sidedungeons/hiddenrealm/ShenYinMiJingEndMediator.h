#pragma once

#include "ui/Window.h"

namespace G {

class DreamlandEndReward;
struct ShenYinMiJingVo;

struct GodHideLandEndView : BaseUIView {
  static constexpr char kTemplate[] = "UI/YULActivity/GodHideLand/GodHideLandEnd";

  std::vector<Ref<DreamlandEndReward>> slots;
  std::vector<Ref<SceneNode>> richMarks, poorMarks;

  void Fields(Binder& b) override;
  void Created() override;
  void Open(const ShenYinMiJingVo& box) const;  // one of an unknown slot is passed over
};

// The five boxes of the hidden realm: who has opened which, and at last what the others held.
class ShenYinMiJingEndMediator : public WindowMediator<GodHideLandEndView> {
 public:
  ShenYinMiJingEndMediator();

 private:
  static void Take(int slot);
  void Show(std::function<void(GodHideLandEndView&)> then);
  void ShowClosed() { Show({}); }
  void ShowTaken();
  void RevealRest();
  void Close() { view.Close(); }
};

}  // namespace G
