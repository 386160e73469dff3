/*
 * Ties the members of five groups of battle widgets to named fields: the activity entry, the
 * reward box, the grading line, the result line and the task panel. Each Fields method only binds;
 * the texts, pictures and visibility are left to the code that uses these groups. One group also
 * offers an operation that can be called by name.
 */
#include "features/pvp/battlefield/YULActivityBattleInfos.h"

#include "ui/Widgets.h"

namespace G {

void YULActivityBattleInfo::Fields(Binder& b) {
  // Fields are looked up by name here, not by a path in the tree as in the views with Part. A
  // member can be renamed freely, but its string has to go on matching the bound data.
  b.Field(goOpen, "goOpen");
  b.Field(goNotOpen, "goNotOpen");
  b.Field(txt_title, "txt_title");
  b.Field(txt_openTime, "txt_openTime");
  b.Field(txt_level, "txt_level");
  b.Field(txt_jifen, "txt_jifen");
  b.Field(txt_time, "txt_time");
  b.Field(txt_btn_ranking, "txt_btn_ranking");
  b.Field(txt_btn_start, "txt_btn_start");
  b.Field(txt_btn_cancel, "txt_btn_cancel");
  b.Field(img_exp, "img_exp");
  b.Field(img_level, "img_level");
  b.Field(img_opening, "img_opening");
  b.Field(btn_ranking, "btn_ranking");
  b.Field(btn_start, "btn_start");
  b.Field(btn_cancel, "btn_cancel");
  b.Field(btn_icon, "btn_icon");
  // Test is registered under this string, so a caller by name depends on the string and not on the
  // method's own name.
  b.Op("Test", &YULActivityBattleInfo::Test);
}

// Brings up the start button whatever the state of the activity; the cancel button and the open
// and not-open parts stay as they are.
void YULActivityBattleInfo::Test() { ShowPart(btn_start, true); }

void YULActivityBattleBoxInfo::Fields(Binder& b) {
  b.Field(img_not, "img_not");
  b.Field(img_open, "img_open");
  b.Field(btn_have, "btn_have");
  b.Field(txt_prompt, "txt_prompt");
}

void YULActivityBattleGradingInfo::Fields(Binder& b) {
  b.Field(gb_selected, "gb_selected");
  b.Field(txt_level, "txt_level");
  b.Field(txt_jifen, "txt_jifen");
}

void YULActivityBattleWinOrFailInfo::Fields(Binder& b) {
  b.Field(img_hun, "img_hun");
  b.Field(img_shen, "img_shen");
  b.Field(img_head, "img_head");
  b.Field(img_selected, "img_selected");
  b.Field(txt_name, "txt_name");
  b.Field(txt_level, "txt_level");
  b.Field(txt_jiShaNum, "txt_jiShaNum");
  b.Field(txt_siWangNum, "txt_siWangNum");
  b.Field(txt_jiFen, "txt_jiFen");
  b.Field(txt_prompt, "txt_prompt");
}

// The parts for the stages of a task are all bound together, and binding chooses none of them;
// which one is seen has to be set afterwards.
void YULActivityBattleTaskInfo::Fields(Binder& b) {
  b.Field(gb_notTask, "gb_notTask");
  b.Field(gb_tasking, "gb_tasking");
  b.Field(gb_pinZhi, "gb_pinZhi");
  b.Field(gb_reward, "gb_reward");
  b.Field(gb_complate, "gb_complate");
  b.Field(gb_executing, "gb_executing");
  b.Field(pinZhiList, "pinZhiList");
  b.Field(img_notAccept, "img_notAccept");
  b.Field(btn_item, "btn_item");
  b.Field(btn_accept, "btn_accept");
  b.Field(btn_getReward, "btn_getReward");
  b.Field(btn_close, "btn_close");
  b.Field(txt_taskingPrompt, "txt_taskingPrompt");
  b.Field(txt_taskingValue, "txt_taskingValue");
  b.Field(txt_rewardTitle, "txt_rewardTitle");
  b.Field(txt_zhanGong, "txt_zhanGong");
  b.Field(txt_des, "txt_des");
  b.Field(txt_btn_reward, "txt_btn_reward");
}

}  // namespace G
