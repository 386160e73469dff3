#pragma once

#include "ui/BaseUIView.h"
#include "util/Cell.h"

namespace G {

// The scroll that describes a dungeon before it is entered.
class MainDungeonPanelEnterView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/MainDungeonUI/MainDungeon_Panel_Enter_Template";

  enum class DungeonEnterUIType { Main, TianGangDiSha };
  enum class TianGanDiShaType { StartChallenge, LookBattle };

  Ref<Button> Button_Mask, Button_Close, Button_Challenge, Button_Team, Button_LookBattle;
  Ref<Text> Text_Name, Text_Fight, s1_Text_Desc, s1_Text_Tips, s2_Text_Level_Value, s2_Text_Exp_Value, s2_Text_Desc,
      alert;
  Ref<TextInput> Input_ID;
  Ref<Image> s1_Image_DungeonPic, s2_Image_DungeonPic, tranCircleOutline;
  Ref<SceneNode> gb_fightInfo, UI_Style_1, UI_Style_2, m_GoRecomGroup, m_GoTongGuan, scrollRoot;
  Ref<FadeGroup> groupFade;

  void SetUIType(DungeonEnterUIType type);
  void SetTianGangDiShaUIType(TianGanDiShaType type);
  void setBtnTeamState(int value);  // grey unless 1
  void SetStyleValue_2(int level, int exp, const Str& desc);
  void OfferTeam(bool offered);  // else the way in stands alone, in the middle
  void ShowHint(Str hint);

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Started() override;

 private:
  static Routine playScrollRootAnim(Ref<MainDungeonPanelEnterView> view);

  Ref<SceneNode> tranHead, tranFlower, tranCircle;
  Vector3 besideTeam_;  // where the way in stands
};

}  // namespace G
