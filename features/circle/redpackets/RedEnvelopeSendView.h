#pragma once

#include "features/circle/RedEnvelopeVO.h"
#include "ui/BaseUIView.h"

namespace G {

class LongPressEventTrigger;

// The shares or the gold of a new red packet, with its two steppers. It is never 0.
class RedEnvelopeAmount : public Component {
 public:
  Ref<Button> field;
  Ref<Text> text;
  Ref<SceneNode> keyboardAnchor;
  Ref<LongPressEventTrigger> minus, plus;

  int Value() const { return value_; }
  void Set(int value);
  void Limit(int least, int most);  // and begins at the least
  void Clamp() { Set(std::clamp(value_, least_, most_)); }
  // Both stop at their limit, and say so once it is reached.
  void Add(int step);
  void Subtract(int step);

 protected:
  void Fields(Binder& b) override;

 private:
  int value_ = 1, least_ = 0, most_ = 0;
};

// A welfare packet to choose, with the time until it expires.
class RedEnvelopeWelfareItemView : public Component {
 public:
  Ptr<RedEnvelopeWelfareVO> data;
  Ref<Toggle> toggle;
  Ref<Image> frame, icon;
  Ref<Text> txtName, txtTime, txtCount;

  void showView(const Ptr<RedEnvelopeWelfareVO>& vo);

 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  float updateTime = 1;  // the first frame shows it
};

class RedEnvelopeSendView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/RedEnvelope/RedEnvelopeSendTemplate";
  // The tabs and the background of one target.
  struct Side {
    Ref<SceneNode> tabs, background;
    Ref<Toggle> luck, normal, key;
  };

  static constexpr int MaxGold = 99999;

  RedEnvelopeType redType = RedEnvelopeType::LUCK;
  Ref<Button> btnSend, btnClose;
  Side world, guild;
  Ref<Toggle> tgWelfare;
  Ref<SceneNode> normalLayout, welfareLayout, welfareHint;
  Ref<RedEnvelopeAmount> num, gold;
  Ref<TextInput> input;
  Ref<Text> hint, txtMoneyLabel, txtMoney;
  Ref<ToggleGroup> welfareList;
  std::vector<Ref<RedEnvelopeWelfareItemView>> listItemView;

  void setToggle(RedEnvelopeType type);
  void setSendType(RedEnvelopeSendType type);
  void ShowMoney();  // what the takers get
  void ShowWelfare(const std::vector<Ptr<RedEnvelopeWelfareVO>>& list);

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  void BindSteppers(const Ref<RedEnvelopeAmount>& amount, int step);
  void BindStepper(LongPressEventTrigger& stepper, const std::function<void()>& change);

  Ref<RedEnvelopeWelfareItemView> welfareItem;
  bool pressed = false;  // a stepper is held
  float lastTime = 0;    // of the last step while holding
};

}  // namespace G
