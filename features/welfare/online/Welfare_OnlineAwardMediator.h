#pragma once

#include "features/welfare/OnlineAwardProxy.h"
#include "ui/Window.h"

namespace G {

class ItemCell;

// One step of the time online.
struct Welfare_OnlineAwardItem : Component {
  Ref<ItemCell> itemCellView;
  Ref<Text> text_time;
  Ref<Image> img_mask, img_isget, img_get, img_cantGet;

  void Fields(Binder& b) override;
  void IninSatae(int minutes, const Reward& reward, OnlineAwardState state) const;
};

struct Welfare_OnlineAwardView : BaseUIView {
  static constexpr char kTemplate[] = "UI/Welfare/Welfare_OnlineAward";

  Ref<Text> text_time;
  std::vector<Ref<Welfare_OnlineAwardItem>> listItem;

  void Fields(Binder& b) override;
};

// The page of the online rewards. It counts the seconds on, whether the page is open or not.
class Welfare_OnlineAwardMediator : public WindowMediator<Welfare_OnlineAwardView> {
 public:
  Welfare_OnlineAwardMediator();

 private:
  static std::string GetTime(std::int64_t seconds);
  void Show(const Ref<SceneNode>& page);
  void Refresh(const std::optional<std::int64_t>& seconds);
  void ReflushDate(std::int64_t seconds);
  void Update();
  void UpdateData();
  void RequestAward(int position);

  std::int64_t totalSecond = 0, secondsTold_ = 0;
  float toldAt_ = 0;  // by the server
};

}  // namespace G
