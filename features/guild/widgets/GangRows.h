#pragma once

#include "ui/lists/DynamicInfinityItem.h"

namespace G {

struct GangMemberVO;

// A row of one of the guild's lists. Its layout may leave out any widget, and an element of another kind leaves it as
// it was.
struct GangRow : DynamicInfinityItem {
  Ref<Button> btn_onClick;

  void Fields(Binder& b) override;
  void Created() override;

 protected:
  static void Write(const Ref<Text>& label, std::string_view text, bool offline = false);
};

// A guild that can be joined.
struct GangJoinInfo : GangRow {
  Ref<Image> img_selected;
  Ref<Text> txt_name, txt_level, txt_num, txt_leaderName;

  void Fields(Binder& b) override;
  void OnRenderer() override;
};

// An applicant.
struct GangApplicationInfo : GangRow {
  Ref<Image> img_selected;
  Ref<Text> txt_name, txt_level, txt_job, txt_fightNum;

  void Fields(Binder& b) override;
  void OnRenderer() override;
};

// What both tabs show of a member.
struct GangMemberRow : GangRow {
  Ref<Image> img_selected, img_background, img_online, img_self;
  Ref<Image> img_icon_bangzhu, img_icon_fubangzhu, img_icon_guanyuan;
  Ref<Text> txt_name, txt_zhiwei;

  void Fields(Binder& b) override;

 protected:
  void ShowMember(const GangMemberVO& member, bool offline) const;
  // Whole days, or else whole hours, in the format for them.
  static std::string SpanText(std::int64_t seconds, std::string_view days, std::string_view hours);
};

// A member on the base tab.
struct GangMemberInfo : GangMemberRow {
  Ref<Text> txt_level, txt_job, txt_fightNum, txt_state;

  void Fields(Binder& b) override;
  void OnRenderer() override;

  static std::string AbsenceText(std::int64_t seconds);  // how long ago somebody went offline
};

// A member on the detailed tab.
struct GangMemberXiangXiInfo : GangMemberRow {
  Ref<Text> txt_benZhouZiJin, txt_benZhouNeiZheng, txt_time;

  void Fields(Binder& b) override;
  void OnRenderer() override;
};

// A line of text, empty for any other element.
struct GangHanHuaInfo : GangRow {
  Ref<Text> txt;

  void Fields(Binder& b) override;
  void OnRenderer() override;
};

}  // namespace G
