/*
 * Sets up and animates the scroll that describes a dungeon before it is entered. The fade group
 * holds the texts, the pictures and most of the buttons, while the scroll root, the ornaments and
 * the button for watching a battle lie outside it. Created notes where the challenge button stands
 * in the layout, and Started launches the unrolling. The setters work on bound parts, so they need
 * the binding to be done; where two of them touch the same button, the later call decides.
 */
#include "features/dungeons/entry/MainDungeonPanelEnterView.h"

#include "config/define/NoviceTrigger.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/widgets/TextInput.h"
#include "features/quests/QuestNotes.h"
#include "framework/Note.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/images/RenderTextureKit.h"
#include "util/Text.h"

namespace G {

void MainDungeonPanelEnterView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(Button_Mask, "UI_BG/Button_Mask");
  b.Part(scrollRoot, "UI_BG/ScrollRoot");
  b.Part(tranCircleOutline, "UI_BG/NewCircleOutline");
  b.Part(tranHead, "UI_BG/NewHead");
  b.Part(tranFlower, "UI_BG/NewFlower");
  b.Part(tranCircle, "UI_BG/NewCircle");
  b.Part(Input_ID, "UI_BG/Input_ID");
  b.Part(Button_LookBattle, "UI_BG/Button_LookBattle");
  b.Part(groupFade, "UI_BG/GroupFade");
  b.Part(Button_Close, "UI_BG/GroupFade/Button_Close");
  b.Part(Button_Challenge, "UI_BG/GroupFade/Button_Challenge");
  b.Part(Button_Team, "UI_BG/GroupFade/Button_Team");
  b.Part(Text_Name, "UI_BG/GroupFade/Text_Name");
  b.Part(gb_fightInfo, "UI_BG/GroupFade/FightInfo");
  b.Part(Text_Fight, "UI_BG/GroupFade/FightInfo/Text_Fight");
  b.Part(UI_Style_1, "UI_BG/GroupFade/UI_Style_1");
  b.Part(s1_Image_DungeonPic, "UI_BG/GroupFade/UI_Style_1/s1_Image_DungeonPic");
  b.Part(s1_Text_Desc, "UI_BG/GroupFade/UI_Style_1/s1_Text_Desc");
  b.Part(s1_Text_Tips, "UI_BG/GroupFade/UI_Style_1/s1_Text_Tips");
  b.Part(UI_Style_2, "UI_BG/GroupFade/UI_Style_2");
  b.Part(s2_Image_DungeonPic, "UI_BG/GroupFade/UI_Style_2/s2_Image_DungeonPic");
  b.Part(s2_Text_Level_Value, "UI_BG/GroupFade/UI_Style_2/s2_Text_Level/s2_Text_Level_Value");
  b.Part(s2_Text_Exp_Value, "UI_BG/GroupFade/UI_Style_2/s2_Text_Exp/s2_Text_Exp_Value");
  b.Part(s2_Text_Desc, "UI_BG/GroupFade/UI_Style_2/s2_Text_Desc");
  b.Part(m_GoRecomGroup, "UI_BG/GroupFade/recomgroup");
  b.Part(m_GoTongGuan, "UI_BG/GroupFade/tongguan");
  b.Part(alert, "UI_BG/GroupFade/tongguan/alert");
}

void MainDungeonPanelEnterView::Created() {
  BaseUIView::Created();
  // Read before OfferTeam can move the button, since that overwrites x and the layout's place
  // would be lost.
  besideTeam_ = Button_Challenge->Node().Transform().LocalPosition();
}

// Not on the window, which would stay rolled up if another covered it meanwhile.
void MainDungeonPanelEnterView::Started() {
  RenderTextureKit::Instance()->StartRoutine(playScrollRootAnim(RefTo(this)));
}

// Runs on an object other than the view, so the view may go away during a wait. Hence it is
// static, takes a Ref and tests it after each wait before touching a part.
Routine MainDungeonPanelEnterView::playScrollRootAnim(Ref<MainDungeonPanelEnterView> view) {
  constexpr float kRolledUp = 80, kUnrolled = 674.92f, kFade = 0.1f, kTurns = 50, kSecondsATurn = 21;
  view->scrollRoot->Rect()->SetWidth(kRolledUp);
  view->groupFade->alpha = 0;
  view->groupFade->ignoreParents = true;
  view->tranCircleOutline->SetColor({1, 1, 1, 0});
  Tween::Fade(view->tranCircleOutline, 1, kFade);
  co_await EndOfFrame();
  if (!view) co_return;

  // The width jumps from 80 to 674.92 in one step, a frame after the start. The contents begin to
  // fade in only now, so they are never seen on the rolled-up scroll.
  view->scrollRoot->Rect()->SetWidth(kUnrolled);
  view->groupFade->ignoreParents = false;
  Tween::Fade(view->groupFade, 1, kFade);
  co_await EndOfFrame();
  if (!view) co_return;

  Tween::Fade(view->tranCircleOutline, 1, kFade);
  // One long tween: 50 turns of -360 make -18000 degrees in 50 * 21 = 1050 seconds, a steady turn
  // every 21 seconds. The mode must allow angles past 360, because a whole number of turns ends
  // where it began.
  Tween::Rotate(RefTo(&view->tranCircleOutline->Node()), {0, 0, -360 * kTurns}, kTurns * kSecondsATurn,
                RotateMode::Past360);
  // Comes last, once the contents are appearing. If the view goes away during either wait, it
  // isn't sent.
  NoteSender::SendNotification(NotificationConstant::START_DO_NOVICE, NoviceTrigger::OnFirstDoFuben);
}

void MainDungeonPanelEnterView::SetUIType(DungeonEnterUIType type) {
  UI_Style_1->SetActive(type == DungeonEnterUIType::Main);
  UI_Style_2->SetActive(type == DungeonEnterUIType::TianGangDiSha);
}

void MainDungeonPanelEnterView::SetTianGangDiShaUIType(TianGanDiShaType type) {
  // Watching takes the place of both challenging and teaming up. This also shows or hides the team
  // button, so an OfferTeam that is to count must come afterwards.
  const bool looksOn = type == TianGanDiShaType::LookBattle;
  ShowPart(Button_Challenge, !looksOn);
  ShowPart(Button_Team, !looksOn);
  ShowPart(Button_LookBattle, looksOn);
}

void MainDungeonPanelEnterView::setBtnTeamState(int value) { SetGrey(Button_Team->Node().Get<Image>(), value != 1); }

void MainDungeonPanelEnterView::SetStyleValue_2(int level, int exp, const Str& desc) {
  s2_Text_Level_Value->SetText(std::to_string(level));
  s2_Text_Exp_Value->SetText(std::to_string(exp));
  s2_Text_Desc->SetText(text::WithLineBreaks(desc.Text()));
}

void MainDungeonPanelEnterView::OfferTeam(bool offered) {
  ShowPart(Button_Team, offered);
  // Only x changes; y and z come from the saved place, so repeated calls don't drift. With a saved
  // x of 120, offering the team gives 120 and not offering it gives 0.
  Button_Challenge->Node().Transform().SetLocalPosition({offered ? besideTeam_.x : 0, besideTeam_.y, besideTeam_.z});
}

// Taken by value, as the lookup works on the string itself and the text is read back from it. An
// empty hint hides the whole block and leaves the old text in it.
void MainDungeonPanelEnterView::ShowHint(Str hint) {
  m_GoTongGuan->SetActive(!hint.Empty());
  if (hint.Empty()) return;
  KLocalization::GetLocalStringByStringParm(hint);
  alert->SetText(hint.Text());
}

}  // namespace G
