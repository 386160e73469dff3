/*
 * Carries out the quest steps that need logic of their own, such as getting and handing in an
 * item, a timed piece of work, an escort prompt or the way to another quest. Each step gets the
 * running script and, where it needs the quest's data, reads the row in m_Task. Some steps end
 * themselves through TerminateCurrentAction or a finish report. Others start a box, a request or a
 * routine and return at once, so the callbacks that need the script hold it by shared pointer.
 * Where the player lacks the item or declines the escort, the cursor goes back to 0.
 */
#include "config/define/ChatType.h"
#include "config/define/SystemParamType.h"
#include "config/records/CommerceShopPo.h"
#include "config/records/NewTaskPo.h"
#include "config/records/StoneroomPo.h"
#include "config/records/SystemParamPo.h"
#include "features/chat/ChatProxy.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/OwnNotes.h"
#include "features/quests/QuestActions.h"
#include "features/quests/QuestNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/shop/CommerceViewProxy.h"
#include "features/shop/ShopNotes.h"
#include "features/sidedungeons/StoneRoomProxy.h"
#include "framework/Facade.h"
#include "net/Request.h"
#include "net/messages/SideDungeons.h"
#include "net/wire/ProtocolIn.h"
#include "ui/UiNotes.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "ui/dialogs/PopTips.h"
#include "ui/widgets/OpenSources.h"
#include "util/Lists.h"
#include "world/characters/Hero.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/dialogs/OpenNpcDialogVO.h"
#include "world/scene/SceneController.h"

namespace G::QuestActions {

namespace N = NotificationConstant;

namespace {

// Compares the whole price with what the player holds of the currency the goods are priced in.
// With a price of 30, buyNum 4 and 100 in hand, missing is 4 * 30 - 100 = 20, so a prompt comes up
// instead of the purchase. A result of 0 means exactly enough and buys at once.
void BuyOrPrompt(const CommerceShopPo& goods, int buyNum) {
  // Captures the id and the count by value, because the silver ingot prompt takes this function
  // along and goods is only a reference.
  const std::function<void()> buy = [id = goods.id, buyNum] {
    NoteSender::SendNotification(N::COMMERCETOTALVIEW_SEND_BUY, List<int>{id, buyNum});
  };
  const int missing = buyNum * goods.price - ResourcePointProxy::Instance()->getPoint(goods.resourceType);
  if (missing <= 0) return buy();
  switch (goods.resourceType) {
    case ResourcePointType::SILVERINGOT:
      return NoteSender::SendNotification(N::OPEN_PE_GOLD, MoneyLack{missing, buy});
    case ResourcePointType::COPPER:
      return NoteSender::SendNotification(N::SHOW_NEED_TIPS_VIEW);
    default:
      return Tip(21801163);
  }
}

// The dungeon opens once all quests of the room are done.
void OnChallenge(NewTaskFinishCondi& script, const StoneRoomVO& room) {
  // Status 0 marks a quest as still open. A room with data but an empty quest list has none open
  // and so leads to the dungeon too, while a room without Info is only shown.
  const auto isOpen = [](const msg::StoneroomQuestMsg& quest) { return quest.status == 0; };
  if (room.Info && std::ranges::none_of(room.Info->stoneroomQuestMsg, isOpen)) return OpenDungeonInfoAction(script);
  StoneRoomProxy::Instance().ShowStoneRoom(room.Po->id);
}

// Takes the shared pointer by value so that the coroutine itself keeps the script alive across its
// wait; a reference could dangle by then.
Routine Operate(std::shared_ptr<NewTaskFinishCondi> script) {
  constexpr float kDismountTime = 0.2f, kWorkTime = 3;
  const auto quest = script->m_Task;
  if (const auto hero = SceneController::CurrentHero(); hero && hero->isRidingHorse) {
    hero->RequestDisMountMyHorse();
    co_await Seconds(kDismountTime);
  }
  // Looked up again, since the hero from before the wait may be gone or replaced.
  if (const auto hero = SceneController::CurrentHero()) {
    hero->ChangeStatus(CharacterStatusType::PLAY_ANIMATION, true, quest->workAnimationId);
  }
  const auto done = [script](int, int) {
    const auto hero = SceneController::CurrentHero();
    // Only a hero still in the work animation is set to idle, so a status taken up in the meantime
    // is not overwritten. The finish is reported either way.
    if (hero && hero->currentStatus() == CharacterStatusType::PLAY_ANIMATION)
      hero->ChangeStatus(CharacterStatusType::IDLE);
    NotifyServerTaskFinishAction(*script);
  };
  GeneralOperationBox::Show(quest->showtext(), OperationType::Work, 0, quest->id, done, kWorkTime);
}

}  // namespace

// Ends the step only when the bag holds enough of item para1. With 5 needed and 2 owned, a
// purchase asks for the missing 3, while OpenSources is given the full 5. Goods are looked up only
// for quests of type Shi; other types go straight to the sources.
void CheckEnoughItemAction(NewTaskFinishCondi& script) {
  const NewTaskPo& quest = *script.m_Task;
  const auto owned = ItemProxy::Instance()->GetParcelItemVOByID(quest.para1);
  if (owned && owned->num >= quest.taskCondtionNum) return script.TerminateCurrentAction();
  const auto goods = script.GetTaskType() == TaskType::Shi ? CommerceViewProxy::GetPOByItemID(quest.para1) : nullptr;
  if (!goods) return OpenSources(quest.para1, quest.taskCondtionNum);
  BuyOrPrompt(*goods, quest.taskCondtionNum - (owned ? owned->num : 0));
}

// The hero may have used it up on his way.
void OpenSubmitPanelAction(NewTaskFinishCondi& script) {
  const auto owned = ItemProxy::Instance()->GetParcelItemVOByID(script.m_Task->para1);
  if (!owned || owned->num < script.m_Task->taskCondtionNum) {
    // The cursor goes back before the check runs, because that check is step 0 of the SubmitItem
    // script and what it shows now belongs to that step.
    script.SetActionProcess(0);
    return CheckEnoughItemAction(script);
  }
  NoteSender::SendNotification(N::OPEN_SUBMITITEMPANEL, script.m_Task);
}

// Ends the step right after asking for the submission, without looking at a result here.
void SubmitItemAction(NewTaskFinishCondi& script) {
  NewTaskProxy::RequestTaskSubmit(script.GetTaskId());
  script.TerminateCurrentAction();
}

void OpenTaskQuickUseAction(NewTaskFinishCondi& script) {
  NoteSender::SendNotification(N::OPEN_TASKQUICKUSEPANEL, script.m_Task);
}

void ShowChatMsgAction(NewTaskFinishCondi& script) {
  const std::string call = Format(KLocalization::GetLocalString(21801061), MyRole().guild);
  Facade::Proxy<ChatProxy>()->sendChat(call, ChatType::CHAT_TYPE_CHANNEL_CURRENT, true, 0, false);
  script.TerminateCurrentAction();
}

// shared_from_this requires that a shared pointer already owns the script.
void ShowGeneralOperationAction(NewTaskFinishCondi& script) {
  NewTaskFinishCondi::UntilErrandIsLeft(Operate(script.shared_from_this()));
}

void ShowAlertAction(NewTaskFinishCondi& script) {
  const auto quest = script.m_Task;
  if (SceneNodeFactory::getPatrolingState(quest->id)) return;  // they are on their way
  // Accepting needs only the quest row, so this callback holds that and not the script. It sets
  // NPC para1 on patrol under the quest's id, the same id that the test above looks up.
  BoxSpec box = OkCancelBox("", quest->para2, [quest] { SceneNodeFactory::addPatrolNPC(quest->para1, quest->id); });
  // Declining resets the cursor and the automatic run first and sends the notification last, so
  // whoever handles it finds the new state.
  box.cancleAction = [kept = script.shared_from_this()] {
    kept->SetActionProcess(0);
    kept->UpdateAutoExec(false);
    NoteSender::SendNotification(N::UPDATA_NEWUNSUMBITEDTASKLISTS);
  };
  box.layerOption = CanvasLayerOption::System;
  box.hideCloseBtn = true;
  MessageBox::Show(box);
}

void AskForJumpfly4Action(NewTaskFinishCondi&) { Tip(21801060); }

void StartAutoFightAction(NewTaskFinishCondi&) { NewTaskFinishCondi::StartAutoFight(); }

void StopAutoFightAction(NewTaskFinishCondi&) { NewTaskFinishCondi::StopAutoFight(); }

void SendRequestAction(NewTaskFinishCondi& script) { Request(ProtocolIn::CMD_ENTER_FAKE_PVP, script.GetTaskId()); }

// Prefers another quest of type Shi that is already there and starts it. Only without one is the
// hero sent to an NPC, chosen by the role's clan from the ids that the system parameter separates
// with '|'.
void GotoSchoolQuestAction(NewTaskFinishCondi& script) {
  // Should this quest be of the school itself, it must not start itself for ever.
  const auto isOther = [&](const Ptr<ITriggerTask>& quest) { return quest->GetID() != script.GetTaskId(); };
  if (const auto quest = FirstWhere(NewTaskProxy::Instance()->GetITriggerTasksByTaskType(TaskType::Shi), isOther)) {
    return NewTaskProxy::StartTriggerTaskItemImpl(quest);
  }
  const auto masters = text::Ints(Param(SystemParamType::ActivityUI_Job_NpcId), '|');
  NoteSender::SendNotification(N::START_RUN2NPC_AND_DOING_ACITVITY,
                               New<OpenNpcDialogVO>(At1(masters, MyRole().clan), 0, true));
}

// Finds the room by the quest that it names as its challenge; if no room names this one, nothing
// happens.
void OpenStoneRoomChallengeAction(NewTaskFinishCondi& script) {
  auto& rooms = StoneRoomProxy::Instance();
  const auto room = FirstWhere(ValuesOf(rooms.DicStoneRoomVOs), [&](const Ptr<StoneRoomVO>& each) {
    return each->Po->challengeTask == script.GetTaskId();
  });
  if (!room) return;
  if (room->Info) return OnChallenge(script, *room);
  // Without Info the quest states are unknown, so the decision waits for the callback, which keeps
  // both script and room alive. OnChallenge tests Info again and falls back to showing the room if
  // it is still empty.
  rooms.SendGetStoneroomData(room->Po->id, [kept = script.shared_from_this(), room] { OnChallenge(*kept, *room); });
}

}  // namespace G::QuestActions
