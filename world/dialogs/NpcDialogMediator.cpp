/*
 * Runs the dialog window for quests, story talks, NPCs and hearsay. An opening note passes through
 * Announced to one of the Open methods, which shows the window, loads the lines and sets what
 * happens at their end. Clicks, keys or the automatic advance then lead through the lines to
 * ClosePanel, and after the window has gone OnWindowGone runs the end action and restores the
 * screen. A new dialog may begin while an old one closes, so the restoring steps first check that
 * no window is open. A waiting story is released on every way out, or it would stand still.
 */
#include "world/dialogs/NpcDialogMediator.h"

#include "config/StaticGroup.h"
#include "config/define/MsgType.h"
#include "config/define/RoleType.h"
#include "config/records/HearsayPo.h"
#include "config/records/NewLinesPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewTaskPo.h"
#include "config/records/SystemParamPo.h"
#include "engine/canvas/Canvas.h"
#include "engine/core/Output.h"
#include "engine/device/Input.h"
#include "engine/scene/Layers.h"
#include "engine/space/Camera.h"
#include "features/bag/BagNotes.h"
#include "features/companions/CompanionNotes.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/games/GameNotes.h"
#include "features/games/ParkourProxy.h"
#include "features/items/PropTip.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/RumorProxy.h"
#include "features/shop/ShopNotes.h"
#include "features/sidedungeons/Dreamland.h"
#include "features/welfare/WelfareNotes.h"
#include "framework/Facade.h"
#include "framework/MessagerMgr.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/SoundUtil.h"
#include "ui/images/RenderTextureKit.h"
#include "ui/input/HotKey.h"
#include "util/Text.h"
#include "world/OwnNotes.h"
#include "world/WorldNotes.h"
#include "world/camera/CameraController.h"
#include "world/characters/CharacterMgr.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneItemRootController.h"
#include "world/story/StoryMgr.h"

namespace G {

namespace N = NotificationConstant;

NpcDialogMediator::NpcDialogMediator() : WindowMediator("NpcDialogMediator") {
  On(N::OPEN_NPCDIALOGPANEL, &NpcDialogMediator::OnQuest);
  On(N::OPEN_NPCDIALGOPANEL_BY_SCENARIO, &NpcDialogMediator::OnScenario);
  On(N::OPEN_NPCDIALOGPANEL_BY_NPC, &NpcDialogMediator::OnNpc);
  On(N::OPEN_NPCDIALOGPANEL_BY_NPC_NET, &NpcDialogMediator::OnParkourText);
  On(N::CLOSE_NPCDIALOGPANEL, &NpcDialogMediator::OnClose, When::Live);
  On(N::CLOSE_NPCDIALOGPANEL_DELETECONDI, &NpcDialogMediator::OnCloseAndDropScript, When::Live);
}

void NpcDialogMediator::OnQuest(Row<NewTaskPo> quest) {
  Announced([&] { OpenQuestDialog(quest); });
}

void NpcDialogMediator::OnScenario(const List<int>& dialogAndBackdrop) {
  // The first number is the dialog and the second shows the backdrop when above 0, so 12 and 1
  // open dialog 12 over the mask.
  Announced([&] { OpenScenarioDialog(dialogAndBackdrop.at(0), dialogAndBackdrop.at(1) > 0); });
}

void NpcDialogMediator::OnNpc(const Ptr<OpenNpcDialogVO>& request) {
  Announced([&] {
    // An NPC doesn't replace a dialog that is already open, unlike a quest or a story.
    if (view || !request->GetEnable()) return;
    const auto npc = Find<NewMonsterPo>(request->NpcId);
    // An idleText of "0" marks an NPC without a dialog of its own, who may have hearsay. For the
    // others it is the dialog's number, used unless the NPC acts without talk.
    if (npc->idleText.Text() == "0") return OpenHearsayDialog(*request);
    if (!ServesAtOnce(*npc)) OpenNpcDialog(*request, text::Int(npc->idleText));
  });
}

void NpcDialogMediator::OnParkourText(const Str& given) {
  Announced([&] {
    const auto parkour = Facade::Proxy<ParkourProxy>();
    if (!parkour) return;
    IsTaskDialog = false;
    // A note without text shows the history instead.
    if (view) view->GetShowImpl().m_TxtInfo->SetText(given.None() ? parkour->GetHistory() : given.Text());
  });
}

void NpcDialogMediator::OnClose() { ClosePanel({}); }

void NpcDialogMediator::OnCloseAndDropScript() {
  // mNewTaskPo outlasts its dialog, so the flag has to say whether the open one belongs to a
  // quest.
  if (IsTaskDialog && mNewTaskPo) NewTaskFinishCondi::Delete(mNewTaskPo->id);
  ClosePanel({});
}

// The state is announced as open before the request runs, and taken back here if no window came of
// it. Once there is a window, OnClosePanelCall sends the false.
void NpcDialogMediator::Announced(const std::function<void()>& request) {
  SendNotification(N::OPEN_NPCDIALOGPANEL_STATE, true);
  engine::Guard("NPC dialog", request);
  if (!view) SendNotification(N::OPEN_NPCDIALOGPANEL_STATE, false);
}

bool NpcDialogMediator::ShowWindow() {
  const auto window = UIManager::ShowUI({.path = NpcDialogPanel::kTemplate, .history = true});
  if (!window) return false;
  view.Adopt(window);
  HideParts(view->m_ActivityMenu, view->m_GoBlackMask);  // of the last dialog
  // A window closed by other means than ClosePanel runs no end action, but the story and the
  // screen are still released.
  view->onClosed = [this] { OnWindowGone({}); };
  // The handler is read at the click, so it is the one SetDialogs sets after this. Skipping thus
  // ends the dialog as its last line would.
  Click(view->m_GoBtnSkip, [this] { ClosePanel(OnEndHandler); });
  for (const NoteName<>& close :
       {N::EQUIPMENT_LIST_CLOSE, N::CLOSE_TASKFINISHPANEL, N::CLOSE_BAGPOPUP, N::HIDE_QUICK_BUY_VIEW,
        N::CLOSE_EXCHANGECURRENCY, N::CLOSE_PICTUREDISPLAY, N::CLOSE_TORVIN_POP, N::CLOSE_RECPANEL, N::CLOSE_SEVENRANK,
        N::SHOPPINGTIPS_CLOSE, N::CLOSE_RUMORTALKPANEL, N::CLOSE_EXPERIENCE_VIEW, N::ELF_ClOSE_SECOND_VIEW}) {
    SendNotification(close);
  }
  PropTip::Hide();
  // Halts the mount when the hero rides.
  if (const auto hero = SceneController::CurrentHero()) hero->Body()->RunStop(false);
  return true;
}

void NpcDialogMediator::OpenQuestDialog(Row<NewTaskPo> quest) {
  constexpr int kUnskippableParam = 458;
  const int id = quest->id;
  if (!ShowWindow()) return;
  IsTaskDialog = true;
  mNewTaskPo = quest;
  const bool isAuto = NewTaskFinishCondi::Get(id)->IsAutoExec();
  // The end action holds only the quest's number, so it doesn't depend on which quest this
  // mediator shows by the time it runs.
  SetDialogs(
      quest->para1, [id] { NewTaskProxy::Move2NextTriggerAndExecute(id); }, isAuto);
  // Only now, so that a dialog with faulty lines can always be left.
  const auto unskippable = text::Ints(Param(kUnskippableParam), '|', text::Bad::Skip);
  // The parameter lists quest numbers: with "12|15" the skip button is hidden for 12 and 15.
  // Entries that are no numbers are passed over.
  ShowPart(view->m_GoBtnSkip, std::ranges::count(unskippable, id) == 0);
  OfferChoices(quest);
  // SetDialogs has already handed them over once, but before the offers were filled in.
  HandOverKeys();
  SendNotification(N::NPCDIALOGPANEL_STATE, true);
}

void NpcDialogMediator::OpenScenarioDialog(int dialog, bool backdrop) {
  // Set before the window is tried, so that a failure to open it still releases the story.
  storyWaits_ = true;
  if (!ShowWindow()) return ReleaseStory();
  IsTaskDialog = false;
  ShowPart(view->m_GoBlackMask, backdrop);
  SetDialogs(dialog, {}, false);
  HideParts(view->m_GoBtnSkip);
  SendNotification(N::NPCDIALOGPANEL_STATE, true);
}

void NpcDialogMediator::OpenNpcDialog(const OpenNpcDialogVO& request, int dialog) {
  if (!ShowWindow()) return;
  IsTaskDialog = false;
  OnExecDialogEnd leaves;
  // When the hero was sent here, reaching the end also stops the automatic run of the task.
  // Otherwise the end action stays empty.
  if (request.isSentFor) leaves = [] { SendNotification(N::INTERRUPT_TASK_AUTO_EXECUTION, "npcdialog"); };
  SetDialogs(dialog, leaves, false);
  view->SetMenuButtonInfo(request.GetClickActions());
  HandOverKeys();
  SendNotification(N::NPCDIALOGPANEL_STATE, true);
}

// One piece of hearsay is followed at a time.
void NpcDialogMediator::OpenHearsayDialog(const OpenNpcDialogVO& request) {
  const auto quests = NewTaskProxy::Instance()->GetRumorTasks();
  if (!quests.empty() && Find<NewTaskPo>(quests.at(0)->GetID())->endNpcId != request.NpcId) return Tip(22500318);
  const auto news = RumorProxy::Instance()->GetRumorV2ByNpcId(request.NpcId);
  // Without news for this NPC no window opens.
  if (news) OpenNpcDialog(request, news->Po->dialogueContent);
}

void NpcDialogMediator::OfferChoices(Row<NewTaskPo> quest) {
  std::vector<OpenNpcClickAction> menu;
  int answer = 0;
  for (const auto& caption : NpcDialogShowImpl::Choices(quest, quest->para1)) {
    // Answers count from 1, and each button keeps its own copy: the second caption sends 2.
    menu.push_back({caption, [this, quest, answer = ++answer] {
                      NewTaskProxy::RequestVentureTaskNotify(quest->taskCondition, quest->para1, answer);
                      ClosePanel({});
                    }});
  }
  view->SetMenuButtonInfo(menu);
}

// True means that the NPC has been dealt with and no dialog should open. That holds for the giver
// even when the team is lacking and no request goes out.
bool NpcDialogMediator::ServesAtOnce(const NewMonsterPo& npc) {
  constexpr int kWuZhengGiver = 3101064;
  if (const auto* land = Dreamland::With(&Dreamland::keeper, npc.id)) {
    land->Enter();
    return true;
  }
  if (npc.id != kWuZhengGiver) return false;
  if (OpenNpcDialogVO::HasTeamFor(npc.gameSystemId)) NewTaskProxy::RequestAcceptWuZheng();
  return true;
}

void NpcDialogMediator::SetDialogs(int dialog, OnExecDialogEnd end, bool isAuto) {
  _isAuto = isAuto;
  SendNotification(N::HIDEN_NAVIGATION, kNavigationKey);
  // Set before the lines are looked up, so that the skip button has its end action even if they
  // turn out faulty.
  OnEndHandler = std::move(end);
  m_DialogIt.SetSource(NewTaskProxy::GetNewLinesByEventID(dialog));
  view->m_GoContainer->SetActive(true);
  SetDialogContent(*m_DialogIt.GetCurrent());
  Click(view->m_GoNextClick, [this] { ClickNextHandler(); });
}

// They lead through the talk, and at its end take the offer where there is only one. Of several the player chooses.
void NpcDialogMediator::HandOverKeys() const {
  const auto offered = [](const Ref<Button>& button) { return button->Node().ActiveInScene(); };
  const auto& menu = view->m_ActivityMenu->m_BtnMenu;
  // While lines remain, offers don't count and the keys lead on. Buttons hidden in the scene are
  // left out of the count.
  const auto offers = m_DialogIt.HasNext() ? 0 : std::ranges::count_if(menu, offered);
  // A tap beside the offers doesn't go on, it leaves.
  ShowPart(view->GetShowImpl().m_TxtLastTime, offers == 0 || _isAuto);
  const auto take = [](const Ref<SceneNode>& part, bool takes) {
    takes ? HotKey::Add(part, {' ', Input::kReturn, Input::kKeypadEnter}) : HotKey::Add(part, {});
  };
  take(view->m_GoNextClick, offers == 0);
  // The two calls exclude each other. With no offer the keys belong to the next click, with one to
  // the first button, and with three to neither, so that a key press can't choose by chance.
  take(RefTo(&menu.front()->Node()), offers == 1);
}

void NpcDialogMediator::SetDialogContent(const NewLinesPo& line) {
  // Stays empty unless the dialog runs by itself, so the display has nothing to call when its time
  // is up.
  std::function<void()> advance;
  if (_isAuto) advance = [this] { Move2NextDialogContent(); };
  view->GetShowImpl().SetData(line, mNewTaskPo, advance);
  // Repeated for each line, because the last one changes what the keys do.
  HandOverKeys();
  PlayNpcVoice(line);
}

void NpcDialogMediator::PlayNpcVoice(const NewLinesPo& line) {
  // This returns before the stop, so a line without a voice lets the one before it speak on.
  if (line.voice.Empty() || !SceneItemRootController::getRootByType(SceneItemRootType::NpcSpeeker)) return;
  SoundUtil::stopAllNpcSpeek();
  SoundUtil::playNpcSpeak(Format("Voice/{0}", line.voice));
}

void NpcDialogMediator::ClickNextHandler() {
  // Guards against double clicks passing over a line. The automatic advance goes past this gate.
  if (nextClicks_.Pass(0.4f, false)) Move2NextDialogContent();
}

void NpcDialogMediator::Move2NextDialogContent() {
  // Past the last line the dialog closes with its end action.
  if (!m_DialogIt.HasNext()) return ClosePanel(OnEndHandler);
  SetDialogContent(*m_DialogIt.GetNext());
}

// The end action goes with the window, since another dialog may begin while this one fades.
void NpcDialogMediator::ClosePanel(OnExecDialogEnd end) {
  if (!view) return;
  view->GetShowImpl().Reset();
  // A fresh gate lets the first click of the next dialog count at once.
  nextClicks_ = {};
  view->Close([this, end = std::move(end)] { OnWindowGone(end); });
}

// Where another dialog has begun by now, the rest is left to its end.
void NpcDialogMediator::OnWindowGone(const OnExecDialogEnd& end) {
  if (end) engine::Guard("end of a dialog", end);
  // The end action may have opened another dialog, and so may the message sent here. That is why
  // the window is checked again before the screen is restored.
  if (!view) ReleaseStory();
  if (!view) OnClosePanelCall();
}

// However its dialog has gone: during a talk the player has no other way on.
void NpcDialogMediator::ReleaseStory() {
  // Cleared before the message goes out, so it is sent once for a talk, and a new talk begun by
  // its receiver can set the flag again.
  if (!std::exchange(storyWaits_, false)) return;
  engine::Guard("end of a talk",
                [this] { MessagerMgr::getInstance().sendMessage(RefTo(this), MsgType::STORY_TALK_FINISHED); });
}

void NpcDialogMediator::OnClosePanelCall() {
  if (OpenNpcDialogVO::IsWuXianHuiLang()) OpenNpcDialogVO::ShowCorridorControls(true);
  const auto parkour = Facade::Proxy<ParkourProxy>();
  // Reading the flag also clears it, so the reward view opens after one dialog and not after the
  // next ones.
  if (parkour && std::exchange(parkour->isParkourReward, false)) {
    SendNotification(N::PARKOUR_OPEN_OR_CLOSE);
    SendNotification(N::PARKOUR_FINISH_VIEW_OPEN);
  }
  SendNotification(N::NPCDIALOGPANEL_STATE, false);
  SendNotification(N::SHOW_NAVIGATION, kNavigationKey);
  // That panel may still need its rendered textures, so they are kept while it is open.
  if (!UIManager::HasView("TeamPlatPanel")) RenderTextureKit::GetInstance()->ClearAll();
  SendNotification(N::OPEN_NPCDIALOGPANEL_STATE, false);
  if (!StoryMgr::isPlayingCG) EndCloseUp();  // a story gives the scene back itself
  IsTaskDialog = false;
  SendNotification(N::CHANGE_NEWTASKPANEL_SHOW_HIDE, true);
}

// A quest may have hidden all this for its dialog.
void NpcDialogMediator::EndCloseUp() {
  const auto camera = CameraController::instance;
  // Camera and hero can each be missing, and the rest is shown again regardless.
  if (camera) camera->SetEnabled(true);
  if (const auto hero = SceneController::CurrentHero()) hero->SetVisibel(true);
  ShowPart(UIManager::GetCanvasLayer(CanvasLayerOption::Dynamic), true);
  CharacterMgr::getInstance().setRolesVisibel(true, RoleType::NPC);
  // Adds the one layer back and leaves the other bits of the mask as they are.
  if (camera && camera->getCurCamera()) camera->getCurCamera()->cullingMask |= LayerMask({"Character1"});
}

}  // namespace G
