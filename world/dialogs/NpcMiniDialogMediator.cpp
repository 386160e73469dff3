/*
 * Plays short remarks in a box at the side of the screen, line by line, while the game goes on. A
 * request to open starts a dialog at once or, while the window exists, puts its number in a queue.
 * The playing routine shows each line, slides the box out, closes the window and sends the next
 * number from the queue back through the same notification. One window and one routine handle
 * serve all dialogs, so the old routine is stopped before a new one starts.
 */
#include "world/dialogs/NpcMiniDialogMediator.h"

#include "config/StaticGroup.h"
#include "config/records/NewLinesPo.h"
#include "config/records/NewMonsterPo.h"
#include "engine/core/Output.h"
#include "engine/widgets/TextureImage.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/QuestNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/Notch.h"
#include "ui/images/RenderTextureKit.h"
#include "world/OwnNotes.h"
#include "world/WorldNotes.h"
#include "world/characters/Hero.h"
#include "world/dialogs/Speaker.h"
#include "world/scene/SceneController.h"

namespace G {

void NpcMiniDialogPanel::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_GoContainer, "Container");
  b.Part(m_ImgHead, "Container/Head");
  b.Part(m_TxtName, "Container/Name");
  b.Part(m_TxtInfo, "Container/Info");
}

void NpcMiniDialogPanel::Created() {
  BaseUIView::Created();
  InitContainerPosX = Notch::Width();
}

void NpcMiniDialogPanel::SetData(const NewLinesPo& line) const {
  constexpr Vector2 kTextureSize{512, 512};
  m_TxtName->SetText(Speaker::Name(line));
  if (Speaker::IsPlayer(line)) {
    const auto hero = SceneController::CurrentHero();
    if (!hero) return;
    RenderTextureKit::GetInstance()->SetRoleRenderTexture(
        hero->characterVo->modelAvatar, hero->characterVo->bodyDressId, "", MyRole().clan, MyRole().gender,
        kTextureSize, Speaker::kCamera, Speaker::Placement(line), m_ImgHead, 0);
  } else {
    Speaker::ShowNpc(line, kTextureSize, m_ImgHead);
  }
  m_TxtInfo->SetText(line.lines().Text());
}

NpcMiniDialogMediator::NpcMiniDialogMediator() : WindowMediator("NpcMiniDialogMediator") {
  On(NotificationConstant::OPEN_NPCMINIDIALOGPANEL, &NpcMiniDialogMediator::Open);
  On(NotificationConstant::SHOW_MONSTER_NEWLINE_MSG, &NpcMiniDialogMediator::OnFirstMeeting);
  On(NotificationConstant::OPEN_NPCDIALOGPANEL_STATE, &NpcMiniDialogMediator::MakeWay, When::Live);
  DataModelManager::RegisterDataModel(this);
}

// One talk at a time can be read.
void NpcMiniDialogMediator::MakeWay(bool talks) { ShowPart(view->m_GoContainer, !talks); }

// The queue is emptied and the routine stopped before the window closes, so that no waiting dialog
// can open it again.
void NpcMiniDialogMediator::Reset() {
  m_QueIDs.clear();
  StopPlaying();
  view.Close();
}

void NpcMiniDialogMediator::Open(int dialog) {
  if (view) return m_QueIDs.push_back(dialog);
  std::vector<Row<NewLinesPo>> lines;
  // When the lines can't be read, this dialog is dropped and the next in the queue gets its turn.
  if (!engine::Guard("remark", [&] { lines = NewTaskProxy::GetNewLinesByEventID(dialog); })) return OpenNext();
  if (!view.Adopt(UIManager::ShowUI({.path = NpcMiniDialogPanel::kTemplate}))) return;
  view->Node().ToFirst();  // behind whatever window the player is in
  StopPlaying();           // the last window may have been swept away in the middle of its dialog
  playing_ = RenderTextureKit::GetInstance()->StartRoutine(Play(std::move(lines)));
}

void NpcMiniDialogMediator::OnFirstMeeting(int npcId) {
  const auto npc = Find<NewMonsterPo>(npcId);
  auto& spoken = NewTaskProxy::Instance()->GetNpcMiniDialogRecord();
  // A meeting during another remark is dropped, not queued, and isn't recorded either, so a later
  // meeting can still bring the remark.
  if (view || !npc || npc->eventId == 0 || spoken.contains(npcId)) return;
  SendNotification(NotificationConstant::OPEN_NPCMINIDIALOGPANEL, npc->eventId);
  spoken.insert(npcId);
}

// A line waits its own time before it is shown, but for the first; the last also stays that long.
Routine NpcMiniDialogMediator::Play(std::vector<Row<NewLinesPo>> lines) {
  SlideTo(view->InitContainerPosX);
  bool shown = Show(*lines.front());
  SendNotification(NotificationConstant::CHANGE_NEWTASKPANEL_SHOW_HIDE, false);
  // With times of 3, 5 and 4 seconds, the second line comes after 5 seconds, the third 4 seconds
  // later, and that one stays for 4 more. The 3 counts only if the first line is also the last.
  for (std::size_t i = 1; shown && i < lines.size(); ++i) {
    co_await Seconds(static_cast<float>(lines.at(i)->duringSec));
    shown = Show(*lines.at(i));
  }
  // A faulty line ends the dialog without this wait, but the box still slides out and the task
  // panel still comes back.
  if (shown) co_await Seconds(static_cast<float>(lines.back()->duringSec));
  SlideTo(kHiddenX);
  co_await Seconds(m_FloatEaseSec);
  SendNotification(NotificationConstant::CHANGE_NEWTASKPANEL_SHOW_HIDE, true);
  // Closing comes first: while the view is set, Open would only put the next number back in the
  // queue.
  view.Close(true, true);
  OpenNext();
}

bool NpcMiniDialogMediator::Show(const NewLinesPo& line) {
  return view && engine::Guard("remark", [&] { view->SetData(line); });
}

void NpcMiniDialogMediator::SlideTo(float x) {
  if (view) Tween::MoveLocal(view->m_GoContainer, engine::Axis::X, x, m_FloatEaseSec, {.wholeUnits = true});
}

void NpcMiniDialogMediator::StopPlaying() {
  if (const auto host = RenderTextureKit::GetInstance()) host->StopRoutine(playing_);
}

void NpcMiniDialogMediator::OpenNext() {
  if (m_QueIDs.empty()) return;
  const int dialog = m_QueIDs.front();
  // Taken out before it is sent, so that a dialog that fails and leads back here can't be tried
  // again for ever.
  m_QueIDs.pop_front();
  SendNotification(NotificationConstant::OPEN_NPCMINIDIALOGPANEL, dialog);
}

}  // namespace G
