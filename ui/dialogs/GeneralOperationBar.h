#pragma once

#include "ui/BaseUIView.h"

namespace G {

// What the player does for a while. The type tells the icon; a prompt waits for its button and doesn't fill.
enum class OperationType { None = 0, Teleport = 1, Work = 2, Open = 3, SwitchGenre = 4, Fly = 5, Prompt = -9 };

// An icon, a text and a bar that fills up.
class GeneralOperationBar : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/Common/GeneralOperationBar";

  std::function<void()> onFinished;

  // None keeps the text of the last time; an empty icon stands for that of the type.
  void showInfo(const Str& msg, OperationType type, float time, std::string_view iconSprite = {});
  void Empty() { leftTime = 0; }

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Enabled() override { leftTime = 0; }
  void Frame() override;

 private:
  void Finish();

  Ref<Image> icon, usePro;
  Ref<Text> txtInfo;
  Ref<Button> btnClick;
  OperationType type = OperationType::None;
  float leftTime = 0;     // filled, up to 1
  float timeVec = 0.01f;  // filled per frame
};

}  // namespace G
