#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace msg {
struct GuildDonateMsg;
}

namespace G {

// The card of one kind of donation.
struct GuildDonateItemView : Component {
  Ref<Text> txtRewardNum0, txtRewardNum1, txtNeedNum;
  Ref<Button> btnDonate;

  void Fields(Binder& b) override;
  void Set(int index) const;
  void SetBtnDonateGray(bool isGray) const;
};

struct GuildDonateView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Guild/GuildDonateView";

  Ref<Text> TxtNum;
  std::vector<Ref<GuildDonateItemView>> ItemViews;
  Ref<Button> btnClose, btn_Notes, btn_Close_DonateHistory;
  Ref<SceneNode> obj_DonateHistory, obj_DonateHistory_Item;

  void Fields(Binder& b) override;
};

// The window of the daily donations, with the record of all members' last ones.
class GuildDonateMediator : public WindowMediator<GuildDonateView> {
 public:
  GuildDonateMediator();

 private:
  void Show();
  void Close() { view.Close(); }
  void Refresh();
  void PointChanged(int point);
  void OpenRecord();
  void FillRecord(const Any& record);
  void ListDonations(const std::vector<msg::GuildDonateMsg>& donations);
  static std::string History(const msg::GuildDonateMsg& donation);
};

}  // namespace G
