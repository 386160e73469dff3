/*
 * Draws the ready check: one item for each member and the panel that holds them. The mediator
 * pushes member data and states in, and SetState turns a state into parts shown or hidden. Nothing
 * here decides who is ready.
 */
#include "features/dungeons/entry/MainDungeonPanelEnterReadyView.h"

#include "engine/scene/Clock.h"
#include "features/role/NewClanType.h"
#include "features/teams/TeamInfo.h"
#include "ui/Widgets.h"

namespace G {

void MainDungeonItemReadyView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(Image_Icon, "Image_Icon");
  b.Part(Circle, "Image_Icon/Circle");
  b.Part(Ready, "Image_Icon/Ready");
  b.Part(Text_Name, "Text_Name");
  b.Part(Text_RoleID, "Text_RoleID");
  b.Part(Text_Level, "Text_Level");
  b.Part(Text_Profession, "Text_Profession");
}

void MainDungeonItemReadyView::ShowMember(const TeamMemberInfo& member) {
  Text_Name->SetText(member.Name);
  Text_RoleID->SetText(std::to_string(member.RoleID));
  Text_Level->SetText(std::to_string(member.Lv));
  Text_Profession->SetText(NewClanType::GetClanName(member.Clan).Text());
  SchoolHead(Image_Icon, member.Clan);
}

void MainDungeonItemReadyView::SetState(State state) {
  // Kept for Frame, which turns the circle only while the member isn't ready.
  cur_State = state;
  Circle->SetActive(state == State::NoReady);
  Ready->SetActive(state == State::Ready);
}

void MainDungeonItemReadyView::Frame() {
  constexpr float kDegreesASecond = -100;
  // Scaled by the frame's length, so the speed doesn't depend on the frame rate: a frame of 0.02
  // seconds turns it by -2 degrees.
  if (cur_State == State::NoReady) Circle->Transform().Turn({0, 0, kDegreesASecond * Clock::DeltaTime()});
}

void MainDungeonPanelEnterReadyView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(Button_Mask, "Button_Mask");
  b.Part(Button_Close, "Button_Close");
  b.Part(Button_Ready, "Button_Ready");
  b.Part(Button_CloseReady, "Button_CloseReady");
  b.Part(Text_Time, "Button_CloseReady/Text_Time");
  b.Part(Text_Time_Captain, "Text_Time_Captain");
  b.Part(TeamMembers_Container, "TeamMembers_Container");
  b.Part(Text_Self, "Text_Self");
  b.Part(Text_Title, "Text_Title");
  b.Part(Text_Tip, "Text_desc");
}

void MainDungeonPanelEnterReadyView::SetState(State state) {
  // Only a member who hasn't answered gets the two answer buttons. After he is ready both are gone
  // and, as he isn't the captain, so is Button_Close.
  const bool asked = state == State::MemberNoReady;
  ShowPart(Button_Ready, asked);
  ShowPart(Button_CloseReady, asked);
  ShowPart(Button_Close, state == State::Captain);
  ShowPart(Text_Time_Captain, !asked);
}

// Text_Time sits inside Button_CloseReady and vanishes with it, so both texts are kept up to date
// and the visible one is right in each state.
void MainDungeonPanelEnterReadyView::ShowSeconds(int left) {
  Text_Time->SetText(std::to_string(left));
  Text_Time_Captain->SetText(std::to_string(left));
}

}  // namespace G
