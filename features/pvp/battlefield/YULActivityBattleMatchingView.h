/*
 * Declares the matching panel's view and the slot component that it repeats for the fighters of
 * both sides. The view's methods are const because they change the bound parts and not the
 * references; a slot's ShowFighter isn't, since it also stores the role id that MarkReady looks
 * for later.
 */
#pragma once

#include "ui/BaseUIView.h"

namespace G {

// Used here only by reference, so the declaration is enough and the proxy's header stays out.
struct TeamInfo;

// A fighter's place in the activity arena's ready check.
struct YULActivityBattleMatchingInfo : Component {
  std::int64_t roleId = 0;
  Ref<Image> img_head_bg, img_head, img_other, img_ready;
  Ref<Text> txt_name, txt_job;

  void Fields(Binder& b) override;
  void Clear() const;
  void ShowPlayer(const std::string& name, int clan) const;
  void ShowFighter(const TeamInfo& fighter);  // others stay unknown
};

struct YULActivityBattleMatchingView : BaseUIView {
  using Slots = std::vector<Ref<YULActivityBattleMatchingInfo>>;

  static constexpr char kTemplate[] = "UI/YULActivity/YULActivity_Panel_Battle_MatchingView";

  Ref<SceneNode> gb_matching, gb_ready, gb_ssdWait, gb_hszdWait, gb_sst, gb_hszd;
  // Bound as nodes and not as images, since just their scale is used.
  Ref<SceneNode> img_ready_bg, img_ssd_bg;
  Ref<Button> btn_matching, btn_cancel, btn_ready;
  Ref<Text> txt_pipei, txt_matching_time, txt_title, txt_btn_cancel, txt_btn_ready;
  Ref<Text> txt_prompt, txt_ssd_ready_time, txt_prompt1, txt_hszd_ready_time;
  Ref<Text> txt_hszd_name, txt_hszd_job, txt_hszd_leftNum, txt_hszd_rightNum;
  Ref<Image> img_hszd_head, img_hszd_ready;
  Slots leftList, rightList;

  void Fields(Binder& b) override;
  void ShowMatching() const;
  void ShowFighters(const std::vector<TeamInfo>& fighters) const;
  void ShowPlayerCard() const;
  void ShowPractice() const;
  void MarkReady(std::int64_t roleId) const;
  void ShowWaiting(bool inArena) const;

 private:
  // Built anew on each call, left slots before right ones.
  Slots AllSlots() const;
  void ShowQuestion(bool inArena) const;
};

}  // namespace G
