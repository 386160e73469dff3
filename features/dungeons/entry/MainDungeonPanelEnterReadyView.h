/*
 * Declares the two views of the ready check, a row for one member and the window around the rows.
 * Each has a State of its own: the row's says whether that member has answered, the window's what
 * the player looking at it may do.
 */
#pragma once

#include "features/dungeons/widgets/CountDownView.h"

namespace G {

struct TeamMemberInfo;

// One member in the ready check: a circle spins until the answer has come.
class MainDungeonItemReadyView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/MainDungeonUI/MainDungeon_Item_Ready_Template";

  enum class State { Ready, NoReady };

  Ref<Image> Image_Icon;
  Ref<Text> Text_Name, Text_RoleID, Text_Level, Text_Profession;
  Ref<SceneNode> Circle, Ready;

  void ShowMember(const TeamMemberInfo& member);
  void SetState(State state);

 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  // Starts as not ready, so the circle already turns before the first SetState.
  State cur_State = State::NoReady;
};

class MainDungeonPanelEnterReadyView : public CountDownView {
 public:
  static constexpr char kTemplate[] = "UI/MainDungeonUI/MainDungeon_Panel_Enter_Ready_Template";

  enum class State { Captain, MemberNoReady, MemberYesReady };

  Ref<Button> Button_Mask, Button_Close, Button_Ready, Button_CloseReady;
  Ref<Text> Text_Time, Text_Time_Captain, Text_Self, Text_Title, Text_Tip;
  // Holds the member items, which are created and removed from outside this class.
  Ref<SceneNode> TeamMembers_Container;

  void SetState(State state);

 protected:
  void Fields(Binder& b) override;
  void ShowSeconds(int left) override;
};

}  // namespace G
