#pragma once

#include "ui/BaseUIView.h"
#include "ui/helpers/FixedLabels.h"

namespace G {

class DynamicInfinityListRenderer;
struct CommonWidgetUIData;
struct GangFuLiInfo;
struct GangMemberOrder;
struct GangSortButton;
struct GangVO;
struct GangZhiWeiInfo;
struct GuildActivityView;

// A page or panel of the guild window, which writes its own labels.
class GangPart : public Component {
 protected:
  explicit GangPart(std::span<const FixedLabels::Label> labels) : labels_(labels) {}
  void Fields(Binder& b) override { labels_.Fields(b); }
  void Created() override { labels_.Show(); }

 private:
  FixedLabels labels_;
};

struct GangInfoPage : GangPart {
  Ref<Text> txt_gangName, txt_main_zhiWei, txt_main_gangBoss, txt_main_gangBossDown, txt_main_gangLv, txt_main_gangID,
      txt_main_memberNum, txt_main_gangCapital, txt_main_gangMoneyNum, txt_main_gangDes;
  Ref<Button> btn_impeach, btn_main_gangList, btn_main_backGang, btn_main_editNotice, BtnUpgrade;

  GangInfoPage();
  void Fields(Binder& b) override;
  void Show(const GangVO& guild) const;
};

// The members, in a basic and a detailed list.
struct GangMemberPage : GangPart {
  struct Table {
    Ref<Toggle> toggle;
    Ref<SceneNode> root;
    Ref<DynamicInfinityListRenderer> scroll;
    std::vector<Ref<GangSortButton>> columns;  // those that sort

    void Fields(Binder& b, std::string_view name, int sortable);
    void Show(bool shown) const;
    void ShowArrow(const GangMemberOrder& order) const;
  };

  Table base, detailed;
  Ref<Text> txt_member_onlineNum;
  Ref<Button> btn_member_shenQing, btn_member_xuanYan, btn_member_quanXian, btn_member_quit;

  GangMemberPage();
  void Fields(Binder& b) override;
};

// Those who ask to join.
struct GangApplyPanel : GangPart {
  Ref<DynamicInfinityListRenderer> shenQing_listScroll;
  Ref<Button> btn_shenQing_close, btn_shenQing_allSelected, btn_shenQing_refuse, btn_shenQing_pass;
  Ref<SceneNode> img_shenQing_allSelected;

  GangApplyPanel();
  void Fields(Binder& b) override;
};

// The choice of a member's position.
struct GangPositionPanel : GangPart {
  std::vector<Ref<GangZhiWeiInfo>> zhiWeiList;
  Ref<Button> btn_zhiWei_close, btn_zhiWei_ok;

  GangPositionPanel();
  void Fields(Binder& b) override;
};

// The box of one right.
struct GangPowerCheck : Component {
  Ref<Button> button;
  Ref<Image> box, tick;

  void Fields(Binder& b) override;
  void Show(bool held, bool editable) const;
};

// The rights of each position.
struct GangPowerPanel : GangPart {
  std::vector<Ref<Button>> pages;  // by position
  std::vector<Ref<SceneNode>> powerPageBtnSelectedList;
  std::vector<Ref<GangPowerCheck>> checks;  // by right
  Ref<Button> btn_power_close;

  GangPowerPanel();
  void Fields(Binder& b) override;
};

struct GangView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Guild/GangView";
  static constexpr int FULI_SHOW_NUM = 5;
  static constexpr int kInfoPage = 0, kMemberPage = 1, kWelfarePage = 2, kActivityPage = 3;

  Ref<Text> txt_title;
  Ref<Button> btn_close;
  Ref<ScrollView> scr;
  Ptr<CommonWidgetUIData> cwd;
  Ref<GangInfoPage> gb_info;
  Ref<GangMemberPage> gb_member;
  Ref<SceneNode> gb_fuli;
  std::vector<Ref<GangFuLiInfo>> fuliItemList;
  Ref<SceneNode> helpRedPoint;
  Ref<GuildActivityView> gb_guildActivity;
  Ref<GangApplyPanel> gb_shenQing;
  Ref<GangPositionPanel> gb_zhiWei;
  Ref<GangPowerPanel> gb_powerSetting;

  void Fields(Binder& b) override;
  void ShowPage(int index) const;
};

}  // namespace G
