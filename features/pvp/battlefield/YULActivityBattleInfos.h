/*
 * Plain holders of references to scene parts: each struct names the nodes, texts, images or
 * buttons of one template and connects them in its Fields override. They share no state, and a
 * holder keeps at most a few numbers beside its parts.
 */
#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// The components that templates of the battlefields' page may carry. No controller fills them.

struct YULActivityBattleInfo : Component {
  Ref<SceneNode> goOpen, goNotOpen;
  Ref<Text> txt_title, txt_openTime, txt_level, txt_jifen, txt_time, txt_btn_ranking, txt_btn_start, txt_btn_cancel;
  Ref<Image> img_exp, img_level, img_opening;
  Ref<Button> btn_ranking, btn_start, btn_cancel, btn_icon;

  void Fields(Binder& b) override;
  void Test();
};

struct YULActivityBattleBoxInfo : Component {
  int index = 0;
  Ref<Image> img_not, img_open;
  Ref<Button> btn_have;
  Ref<Text> txt_prompt;

  void Fields(Binder& b) override;
};

struct YULActivityBattleGradingInfo : Component {
  Ref<SceneNode> gb_selected;
  Ref<Text> txt_level, txt_jifen;

  void Fields(Binder& b) override;
};

struct YULActivityBattleWinOrFailInfo : Component {
  // Wide like the role ids that the matching compares; 0 stands here until an id is set.
  std::int64_t roleId = 0;
  Ref<Image> img_hun, img_shen, img_head, img_selected;
  Ref<Text> txt_name, txt_level, txt_jiShaNum, txt_siWangNum, txt_jiFen, txt_prompt;

  void Fields(Binder& b) override;
};

struct YULActivityBattleTaskInfo : Component {
  int id = 0, taskId = 0, index = 0;
  Ref<SceneNode> gb_notTask, gb_tasking, gb_pinZhi, gb_reward, gb_complate, gb_executing;
  // A list among single references: it starts empty, so its size has to be checked before an index
  // is used.
  std::vector<Ref<Image>> pinZhiList;
  Ref<Image> img_notAccept;
  Ref<Button> btn_item, btn_accept, btn_getReward, btn_close;
  Ref<Text> txt_taskingPrompt, txt_taskingValue, txt_rewardTitle, txt_zhanGong, txt_des, txt_btn_reward;

  void Fields(Binder& b) override;
};

}  // namespace G
