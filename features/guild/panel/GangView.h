/*
 * Declares the widget side of the guild window: references to texts, buttons, lists and panels
 * that the Fields methods bind and GangViewMediator then fills. The view holds four pages, one of
 * which is up at a time as ShowPage is given its index, and three further panels that start
 * hidden. The pages draw what they are handed and keep no guild data of their own.
 */
#pragma once

#include "features/guild/panel/GangPart.h"

namespace G {

class DynamicInfinityListRenderer;
struct CommonWidgetUIData;
struct GangApplyPanel;
struct GangFuLiInfo;
struct GangMemberOrder;
struct GangPositionPanel;
struct GangPowerPanel;
struct GangSortButton;
struct GangVO;
struct GuildActivityView;

struct GangInfoPage : GangPart {
  Ref<Text> txt_gangName, txt_main_zhiWei, txt_main_gangBoss, txt_main_gangBossDown, txt_main_gangLv, txt_main_gangID,
      txt_main_memberNum, txt_main_gangCapital, txt_main_gangMoneyNum, txt_main_gangDes;
  Ref<Button> btn_impeach, btn_main_gangList, btn_main_backGang, btn_main_editNotice, BtnUpgrade;

  GangInfoPage();
  void Fields(Binder& b) override;
  void ShowGuild(const GangVO& guild) const;
};

// The members, in a basic and a detailed list.
struct GangMemberPage : GangPart {
  // One form of the member list. A head's place in columns is the column number given to the sort,
  // so the order of binding matters.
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

struct GangView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Guild/GangView";
  static constexpr int FULI_SHOW_NUM = 6, kHelpEntry = 4;
  // These also index the tabs, so createTab must add its names in this order.
  static constexpr int kInfoPage = 0, kMemberPage = 1, kWelfarePage = 2, kActivityPage = 3;

  Ref<Text> txt_title;
  Ref<Button> btn_close;
  Ref<ScrollView> scr;
  // Set by createTab on a fresh view. OpenSystem and Open read it afterwards.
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
