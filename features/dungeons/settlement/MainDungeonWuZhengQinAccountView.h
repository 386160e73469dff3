/*
 * Holds the bound parts of the settlement window and the few calls that fill them. The parts are
 * public, so an owner can also set them directly, and the entrance starts by itself in Started.
 */
#pragma once

#include "ui/BaseUIView.h"

namespace G {

class MainDungeonWuZhengQinAccountView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/MainDungeonUI/MainDungeon_Panel_Win_WuZhengQin_Account_Template";

  enum class UIType { WuZhengQin, TianGangDiSha };

  Ref<SceneNode> Text_TianGangDiSha, TimeCount, Text_CountToday, AwardItem;
  Ref<Text> Text_Time, Text_Count;
  std::vector<Ref<SceneNode>> Image_AwardIcon;
  // Runs parallel to Image_AwardIcon: ShowFigure uses one index for both.
  std::array<Ref<Text>, 3> Text_Value;
  Ref<FadeGroup> tran_BG_0, tran_BG_1, tran_BG_2;

  void ShowFigure(int index, int amount);
  void ShowCount(const Str& count);  // none: without that line
  void AddSlot(int itemId, std::optional<int> amount);

 protected:
  void Fields(Binder& b) override;
  void Started() override { PlayAni(); }

 private:
  void PlayAni();
};

}  // namespace G
