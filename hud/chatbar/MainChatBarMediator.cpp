/*
 * Connects the chat bar's view with the rest of the game. Show adopts a bar that is already in the
 * scene, binds its buttons and replays the latest chat. After that, notifications drive small Show
 * methods, which mostly read the present state from the proxies and hand it to the view. Button
 * presses go the other way, as notifications or proxy calls. The static voice methods stand apart:
 * they check for a guild or team before they start or stop a recording.
 */
#include "hud/chatbar/MainChatBarMediator.h"

#include "config/StaticGroup.h"
#include "config/define/ChatType.h"
#include "config/records/AreanEventPo.h"
#include "config/records/MartialArtBossPo.h"
#include "config/records/SystemParamPo.h"
#include "engine/widgets/ScrollView.h"
#include "features/activities/ActivityNotes.h"
#include "features/activities/YULActivityProxy.h"
#include "features/appearance/AppearanceNotes.h"
#include "features/bosses/BossTrialPoxy.h"
#include "features/chat/ChatNotes.h"
#include "features/chat/ChatProxy.h"
#include "features/chat/ChatVO.h"
#include "features/circle/CircleNotes.h"
#include "features/circle/RedEnvelopeProxy.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/friends/FriendNotes.h"
#include "features/games/GameNotes.h"
#include "features/games/GameNoticeProxy.h"
#include "features/games/QuestionnaireProxy.h"
#include "features/guild/GangProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/guildbattles/CashCarrierProxy.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/pvp/CompeteProxy.h"
#include "features/pvp/PvpNotes.h"
#include "features/quests/NewTaskProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "features/teams/StopFollowing.h"
#include "features/teams/TeamNotes.h"
#include "features/teams/TeamProxy.h"
#include "features/welfare/WelfareNotes.h"
#include "gm/GmNotes.h"
#include "gm/SettingProxy.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "ui/helpers/AtWindow.h"
#include "ui/helpers/SoundUtil.h"
#include "ui/images/RenderTextureKit.h"
#include "ui/input/ClickWithSound.h"
#include "ui/input/HotKey.h"
#include "ui/input/PressEventTriggers.h"
#include "util/Text.h"
#include "world/InField.h"
#include "world/WorldNotes.h"
#include "world/botting/BotProxy.h"
#include "world/camera/CameraController.h"
#include "world/characters/AutoFindVo.h"
#include "world/characters/Hero.h"
#include "world/combat/CharacterWrap.h"
#include "world/scene/SceneFunction.h"

namespace G {

MainChatBarMediator::MainChatBarMediator() : WindowMediator(NAME) {
  namespace N = NotificationConstant;
  using Me = MainChatBarMediator;
  // Show and ShowOrHide are registered without When::Live: the first creates the view, the second
  // passes on its node unchecked. The handlers below use `view` directly, so a new one that does
  // the same needs When::Live as well.
  On(N::MAIN_UI_SHOW_CHAT_BAR, &Me::Show);
  On(N::SHOW_OR_HIDE_CHAT_UI, &Me::ShowOrHide);
  On(N::MAIN_UI_OPEN, &Me::ShowEntries, When::Live);
  On(N::MAIN_UI_ALL_LOADED, &Me::OnAllLoaded, When::Live);
  On(N::CHAT_NEW_CHAT_RECEIVE, &Me::OnChat, When::Live);
  On(N::MAINUI_SYSTEM_OPEN_SET_POS, &Me::OnFeaturePlaced, When::Live);
  On(N::PERSONAL_GUILD_STATE_CHANGE, &Me::ShowEntries, When::Live);
  On(N::ROLE_CONTROL_AUTO_ATTACK_SEND_BACK, &Me::ShowAutoAttackState, When::Live);
  On(N::SWITCH_CAMREA_VIEW, &Me::ShowCameraView, When::Live);
  On(N::GAME_NOTICE_ADD, &Me::OnGameNotice, When::Live);
  On(N::ANSWER_QUESTION, &Me::OnQuizAnswered, When::Live);
  On(N::ENTER_BOTTING, &Me::ShowBotting, When::Live);
  On(N::LEAVE_BOTTING, &Me::ShowBotting, When::Live);
  On({N::ACTIVITY_NOTIFY_ADD, N::ROLE_ATTRIBUTE_UPDATE_LEVEL, N::ACTIVITY_NUMER_UPDATE}, &Me::ShowNotices, When::Live);
  On(N::ACTIVITY_NOTIFY_DEL, &Me::OnNoticeGone, When::Live);
  On(N::BATTLE_ARENA_EVENT, &Me::ShowArenaEvent, When::Live);
  On({N::RED_ENVELOPE_UPDATE_ALL, N::RED_ENVELOPE_UPDATE_ONE, N::RED_ENVELOPE_UPDATE_TAKE_NUM}, &Me::ShowRedEnvelopes,
     When::Live);
  On(N::CHECK_ARTBOSS_INFO, &Me::ShowBossTrialTip, When::Live);
  On(N::UI_MAIN_DUNGEON_OUT_SCENE, &Me::OnDungeonLeft, When::Live);
}

void MainChatBarMediator::Show(const Ref<SceneNode>& bar) {
  // A second notification stops here, so the handlers aren't bound twice and the old lines aren't
  // replayed.
  if (view || !view.Adopt(bar)) return;
  BindChat();
  BindShortcuts();
  ShowCameraView();
  ShowBotting();
  const auto& said = ChatProxy::Instance()->chatPoList;  // before the bar was there
  // The smaller of the two counts keeps the start inside the list. If the limit were 50, then 70
  // lines would replay the last 50, and 8 lines all 8. Each still passes the channel settings in
  // OnChat, so fewer may appear.
  const auto last = std::min<std::ptrdiff_t>(std::ssize(said), MainChatBarView::kMostLines);
  std::for_each(said.end() - last, said.end(), [this](const auto& line) { OnChat(line); });
}

void MainChatBarMediator::BindChat() {
  // Captures nothing, so both handlers below can hold a copy. The tab is read at the time of the
  // click.
  const auto openChat = [] {
    SendNotification(NotificationConstant::MAIN_UI_CHAT_SHOW, ChatProxy::Instance()->currentTab);
  };
  ClickWithSound(view->scrrChat, SoundUtil::ui_sound_zhujue, openChat);
  HotKey::AddEnter(view->scrrChat);
  // A click on a line's text arrives by this event and not by the scroll view's click, so the
  // sound has to be played here.
  view->onChatTextClickEvent.Add([openChat] {
    SoundUtil::playUISound(SoundUtil::ui_sound_zhujue);
    openChat();
  });
  Click(view->btnChatExpand, [this] { view->showChatExpand(); });
  Click(view->btnUnReadText, [this] { view->showLeftChat(); });
  for (const auto& speaker : view->speakers) speaker->onStart.Add([] { Tip(40200003); });
}

void MainChatBarMediator::BindShortcuts() {
  Click(view->btnDemonstration, [] { SendNotification(NotificationConstant::MARRY_DEMONSTRATION_CANDY_VIEW_SHOW); });
  Click(view->btnAutoAttack, OnAutoAttackClick);
  Click(view->btnCameraView, OnCameraViewClick);
  Click(view->btnAnswerQuestion, [this] { OnQuizClick(); });
  Click(view->btnResume, [] {
    // The button may be pressed while there is no camera controller.
    if (CameraController::instance) CameraController::instance->resetCameraAngle();
  });
}

void MainChatBarMediator::OnAllLoaded() {
  // Brings the bar up to date with what the proxies gathered so far. The later notifications only
  // report changes.
  ShowEntries();
  ShowNotices();
  ShowRedEnvelopes();
}

void MainChatBarMediator::OnChat(const Ptr<ChatVO>& line) {
  if (ChatProxy::isChatSettingActive(line->channelId)) showChat(line);
}

void MainChatBarMediator::showChat(const Ptr<ChatVO>& line) {
  // Public callers may come before the bar is adopted, so the view is checked here, unlike in the
  // handlers.
  if (view) view->addChat(line);
}

void MainChatBarMediator::ShowOrHide(bool shown) {
  if (shown) SendNotification(NotificationConstant::MAIN_UI_CHAT_HIDDEN);
  ShowPart(view.Node(), shown);
}

void MainChatBarMediator::OnFeaturePlaced(int feature) {
  // The table's paths start above the bar, while Find searches beneath it: "CenterBottom/A/B"
  // becomes "A/B". A feature whose path isn't found in the bar is ignored, apart from auto-attack.
  const std::string path = text::Replaced(std::string(SystemOpenProxy::getPathByKey(feature)), "CenterBottom/", "");
  // The table's path of the auto-attack button is of an older layout.
  if (feature == OpenSystemType::OPEN_SYSTEM_AUTO_ATTACK || view->Find(path)) ShowEntries();
}

void MainChatBarMediator::OnGameNotice(GameNotice notice) {
  if (notice != GameNotice::ANSWERQUESTION) return;
  // The button is offered only to a role that has unlocked the feature, and it stays for the time
  // allowed for an answer.
  if (SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_ANSWER_QUESTION))
    view->showAnswerQuestion(QuizQuestion::kSecondsToAnswer);
}

void MainChatBarMediator::ShowEntries() {
  // Until a scene is set, the button and the team's following stay as they are.
  if (!SceneController::curScenePo) return;
  MainChatBarView::ShowAutoAttack(RefTo(&view->btnAutoAttack->Node()));
  const auto team = TeamProxy::Instance()->GetMyTeam();
  // Following is ended here too, because this method runs whenever the main screen opens and the
  // scene's rules may have changed.
  if (team && SceneForbids(SceneFunction::Following)) StopFollowing(team->ID);
}

void MainChatBarMediator::ShowAutoAttackState() {
  const auto hero = SceneController::CurrentHero();
  // Without a hero, or before the feature is unlocked, the picture keeps its last state.
  if (!hero || !hero->characterWrap || !SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_AUTO_ATTACK)) return;
  view->autoAttack.Show(hero->characterWrap->isAutoBattle());
}

void MainChatBarMediator::ShowCameraView() {
  // The setting is the one source of this state. A click changes it and then sends the
  // notification that leads back here.
  view->cameraView.Show(Facade::Proxy<SettingProxy>()->SettingModel->bCameraView);
}

void MainChatBarMediator::ShowBotting() {
  const auto bot = BotProxy::Instance();
  // Entering and leaving share this handler, since it asks the proxy for the state and doesn't
  // depend on which notification came.
  view->showBotLeftTime(bot->InBot(), bot->currentLeftTime, BotProxy::maxPoints());
}

void MainChatBarMediator::ShowNotices() { view->setActivityItems(YULActivityProxy::Instance()->NoticesToShow()); }

void MainChatBarMediator::ShowRedEnvelopes() {
  view->showRedEnvelopeBtn(RedEnvelopeProxy::Instance()->getUnTakedRed());
}

void MainChatBarMediator::ShowArenaEvent(int id) {
  constexpr int kAnnounced = 2;
  const auto event = Find<AreanEventPo>(id);
  // Unknown ids and events of other types leave a banner that is already up untouched.
  if (!event || event->Type != kAnnounced) return;
  view->gb_arenaEvent->SetActive(true);
  view->txtArenaEvent->SetText(Localized(22500612) + event->Descrip().Text());
  const auto host = RenderTextureKit::GetInstance();
  // Without this, the timer of an earlier event would hide the new banner too soon. Now each event
  // gets the full delay.
  host->StopRoutine(arenaEventEnd);
  // Holds the banner itself and not the mediator, so the action doesn't need `view` to be there
  // when it runs.
  arenaEventEnd = host->DoDelayAction([banner = view->gb_arenaEvent] { ShowPart(banner, false); }, 6);
}

void MainChatBarMediator::ShowBossTrialTip(Row<MartialArtBossPo> boss) {
  if (!boss) return;
  const BossType type{boss->type};
  const bool counted = type == BossType::JiangHu || type == BossType::KuaFu;
  // Only these two types of boss have a count that matters here. One try left is enough to keep
  // the tip away; it appears at zero and goes when the dungeon is left.
  if (!counted || BossTrialPoxy::Instance().TimesLeft(type) >= 1) return;
  Localize(view->txtTipsInfo, 22000022);
  view->tipsInfoBox->SetActive(true);
}

void MainChatBarMediator::OnAutoAttackClick() {
  if (CompeteProxy::isCompeting()) return Tip(21801016);
  SendNotification(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE0);
}

void MainChatBarMediator::OnCameraViewClick() {
  const auto settings = Facade::Proxy<SettingProxy>();
  // The setting has to change before the notification is sent, because ShowCameraView reads it on
  // receipt.
  settings->SetCameraView(!settings->SettingModel->bCameraView);
  SendNotification(NotificationConstant::SWITCH_CAMREA_VIEW);
}

// The hero stands while the player answers. Then he goes on to where he was led.
void MainChatBarMediator::OnQuizClick() {
  const auto hero = SceneController::CurrentHero();
  const auto mover = hero ? hero->Body() : nullptr;
  // Taken before the status changes below, as it also decides at the end whether he goes on. A
  // hero who stood still isn't sent anywhere.
  const bool walks = mover && mover->currentStatus() == CharacterStatusType::MOVE;
  if (walks) {
    mover->ChangeStatus(CharacterStatusType::IDLE);
    GeneralOperationBox::Hide();
  }
  if (const auto question = GameNoticeProxy::Instance()->answerQuestionData) {
    SendNotification(NotificationConstant::ANSWER_QUESTION_UI_OPEN, question);
  } else {
    // The question is gone by now, so the button goes as well.
    Tip(21800776);
    ShowPart(view->btnAnswerQuestion, false);
  }
  if (const auto path = SceneController::autoFindVo; walks && path) {
    OnceAtNoWindow(SceneController::UntilNextOrder([path] {
      // Works on a copy, so the order that others may still hold isn't marked as a continuation.
      AutoFindVo onward = *path;
      onward.goesOn = true;
      // Goes on only if the order is still the very one from the click. If it was replaced or
      // cleared in the meantime, the old way is dropped.
      if (SceneController::autoFindVo == path) SceneController::autoFindRoad(std::move(onward));
    }));
  }
}

void MainChatBarMediator::onSellClick() { SendNotification(NotificationConstant::STALL_ALL_FILTERVIEW_OPEN); }

// Who may not speak hears so once: in a team at the start, in a guild at the end.
void MainChatBarMediator::voiceSend(bool stop, int channel) {
  const bool guild = channel == ChatType::CHAT_TYPE_CHANNEL_GUILD, team = channel == ChatType::CHAT_TYPE_CHANNEL_TEAM;
  if (!guild && !team && channel != ChatType::CHAT_TYPE_CHANNEL_WORLD) return;
  const HornType horn = guild ? HornType::Guild : team ? HornType::Team : HornType::World;
  if (!hornStateValidate(horn)) {
    // For the guild this holds when `stop` is true, for a team when it is false, so one press
    // gives one tip. The world channel can't get here, since it passes the check above.
    if (stop == guild) hornSendTip(horn);
    return;
  }
  ChatRecordVo voice{.channel = channel};
  stop ? ChatProxy::Instance()->stopRecord(voice) : ChatProxy::Instance()->startRecord(voice);
}

bool MainChatBarMediator::hornStateValidate(HornType horn) {
  if (horn == HornType::Guild) return GangProxy::haveGuild();
  // The world needs no membership.
  return horn == HornType::World || bool(TeamProxy::Instance()->GetMyTeam());
}

void MainChatBarMediator::hornSendTip(HornType horn) {
  // Callers from outside may not have checked. Past this line only the guild and the team remain,
  // so the choice below needs no third case.
  if (hornStateValidate(horn)) return;
  const auto chat = ChatProxy::Instance();
  horn == HornType::Guild ? chat->notInGuildChatTip() : chat->notInTeamChatTip();
}

}  // namespace G
