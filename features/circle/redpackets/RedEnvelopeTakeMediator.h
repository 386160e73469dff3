#pragma once

#include "ui/Window.h"

namespace G {

struct RedEnvelopeVO;

struct RedEnvelopeTakeView : BaseUIView {
  static constexpr char kTemplate[] = "UI/RedEnvelope/RedEnvelopeTakeTemplate";
  Ref<Button> btnTake, btnClose;
  Ref<TextInput> inputKey;
  Ref<Text> words;
  void Fields(Binder& b) override;
};

// Has the player confirm a red packet's password before it is taken.
class RedEnvelopeTakeMediator : public WindowMediator<RedEnvelopeTakeView> {
 public:
  RedEnvelopeTakeMediator();

 private:
  void Show(const Ptr<RedEnvelopeVO>& vo);
  void Confirm(const RedEnvelopeVO& vo);
};

}  // namespace G
