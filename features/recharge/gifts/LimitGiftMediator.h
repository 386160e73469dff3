#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace msg {
struct LimitGiftInfoMsg;
}

namespace G {

class ExtendImage;

// One gift of the sale.
struct LimitGiftItem : Component {
  Ref<Button> button;
  Ref<Text> discount, limit, price, originalPrice;
  Ref<ExtendImage> icon;
  Ref<SceneNode> giftGroup, offered, mask, effectRoot;

  void Fields(Binder& b) override;
  // Its contents are shown in copies of `contentCell`.
  void SetInfo(const msg::LimitGiftInfoMsg& gift, const Ref<SceneNode>& contentCell) const;
};

struct LimitGiftView : BaseUIView {
  static constexpr char kTemplate[] = "Template/LimitGift/LimitGiftView";

  Ref<Text> timer;
  Ref<SceneNode> contentCell;
  std::vector<Ref<LimitGiftItem>> LimitGiftItems;

  void Fields(Binder& b) override;
};

// The commerce window's page of gifts that are on sale for a while.
class LimitGiftMediator : public WindowMediator<LimitGiftView> {
 public:
  LimitGiftMediator();

 private:
  void Show(const Ref<SceneNode>& page);
  void SetInfo();
  bool ShowTimeLeft();
  static void OnGiftClick(const Ptr<msg::LimitGiftInfoMsg>& gift);
};

}  // namespace G
