#pragma once

#include "net/Asked.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace msg {
struct KvIntInt;
}  // namespace msg

namespace G {

class ExtendImage;

// The button of a draw, with its price against what the player has.
struct HunShiDrawButton : Component {
  Ref<Button> button;
  Ref<Text> TxtMoney, TxtText;
  Ref<ExtendImage> ImgItemIcon;

  void ShowPrice(int draws, std::string_view lackingColor);
  void SetGray(bool isGray);
  void Fields(Binder& b) override;
};

struct HunShiSearchRewardView : Component {
  Ref<ScrollView> scroll;
  Ref<Button> BtnOk;
  Ref<HunShiDrawButton> BtnFindOne, BtnFindTen;

  void Fields(Binder& b) override;
};

// The latest rare finds.
struct SoulStoneFindRewardGetInfoView : Component {
  Ref<SceneNode> Grid, Item, none;

  void ShowTexts();
  void Fields(Binder& b) override;
};

struct HunShiSearchView : BaseUIView {
  static constexpr char kTemplate[] = "Template/HunShi/HunShiSearch";
  static constexpr float EFFECT_CHOU2_DELAY_TIME = 2.2f;

  Ref<ScrollView> scroll;
  Ref<HunShiDrawButton> BtnFindOne, BtnFindTen;
  Ref<Text> TxtFreeFindOne, TxtFreeTimeFindOne;
  Ref<HunShiSearchRewardView> RewardView;
  Ref<SoulStoneFindRewardGetInfoView> GetInfoView;
  Ref<SceneNode> ImgArrows, GobjEffectNodeChou, GobjEffectNodeChou2, GobjEffectMask;

  void ShowEffectChou2();
  void UpdateArrows();
  void Fields(Binder& b) override;
  void Created() override;
};

// The draws for soul stones. The request goes out when the effect has played.
class HunShiSearchMediator : public WindowMediator<HunShiSearchView> {
 public:
  HunShiSearchMediator();

  static constexpr int kOne = 1, kTen = 10;
  static bool IsGrayFindReward(int draws);  // too dear for the player

 private:
  void ShowView(const Ref<SceneNode>& page);
  void BindEvent();
  void Refresh();
  void ShowWait(std::int64_t seconds);
  void EverySecondRefresh();
  void UpdateGetInfo() { view->GetInfoView->ShowTexts(); }
  static bool IsCanFindRewardOne();
  static bool IsCanFindRewardTen();
  void Draw(int draws);
  void OnAnswer() { drawing_.Take(); }
  void ShowRewardView(const List<msg::KvIntInt>& list);
  void HideRewardView();

  int lastDraws_ = kOne;
  Asked<> drawing_;  // until then a free draw still reads so
};

}  // namespace G
