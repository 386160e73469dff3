/*
 * Takes a click on the item icon to a request for a flight. The quest's finish condition picks an
 * NPC or a point as the goal, roleFlyByPosition tests it against the hero's state and the last
 * flight, and the dialog's callback sends the request. The click works on the quest that
 * UpdateTaskVO stored last, so that call has to come first. The two roleFly methods use nothing of
 * the button itself and can be called without one.
 */
#include "features/quests/FlyShoes.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewTaskPo.h"
#include "config/records/ScenePo.h"
#include "engine/core/Random.h"
#include "features/items/ItemProxy.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/QuestPoint.h"
#include "features/quests/scripts/TaskFinishCondis.h"
#include "hud/HudNotes.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "ui/widgets/OpenSources.h"
#include "util/Numbers.h"
#include "world/Ground.h"
#include "world/WorldNotes.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneMessage.h"

namespace G {

void FlyShoes::Fields(Binder& b) {
  b.Part(m_ImgItem, "ImgItem");
  b.Part(m_TxtCount, "ImgItem/TxtCount");
  b.Part(m_BtnAdd, "BtnAdd");
}

// Stays hidden until UpdateTaskVO finds that the quest offers a flight.
void FlyShoes::Created() { Node().SetActive(false); }

void FlyShoes::Started() {
  const auto item = Find<NewItemPo>(FLY_SHOES_ID);
  ShowSprite(m_ImgItem, item->atlas.Text(), item->icon.Text());
  // Reads m_TaskVo at the click and not here, so an entry that is given another quest needs no new
  // handler. Before the first UpdateTaskVO a click does nothing.
  Click(m_ImgItem, [this] {
    if (m_TaskVo) FlyFor(*m_TaskVo->GetNewTaskPo());
  });
  Click(m_BtnAdd, [] { OpenSources(FLY_SHOES_ID); });
}

void FlyShoes::UpdateTaskVO(const Ptr<ITriggerTask>& task) {
  m_TaskVo = task;
  const bool offered = task->GetNewTaskPo()->flyShoes == 1 && SystemOpenProxy::isSystemOpen(kFeature);
  if (offered) {
    // With 0 in the bag the add button shows and the icon is hidden, and its count with it, being
    // a child of the icon. With 3 the icon shows "3". The count is as old as this call.
    const int count = GetFlyShoesCount();
    ShowPart(m_BtnAdd, count < 1);
    ShowPart(m_ImgItem, count >= 1);
    m_TxtCount->SetText(std::to_string(count));
  }
  Node().SetActive(offered);
}

int FlyShoes::GetFlyShoesCount() { return ItemProxy::Instance()->GetParcelItemNumByID(FLY_SHOES_ID); }

void FlyShoes::FlyFor(const NewTaskPo& quest) {
  using C = TaskFinishCondi;
  // Collect stands here too, but gets this far only if para2 isn't kRepeated; the first branch
  // below takes the repeated kind, so the order of the branches matters.
  constexpr C kAtEndNpc[] = {
      C::Story,      C::SubmitItem, C::FinishCopy,        C::OpenNpcMenu,   C::LearnJumpfly,
      C::WuZhengQin, C::JoinCamp,   C::FakePVP,           C::FakePVE,       C::TalkWithNpcAndNotNotify,
      C::GiveName,   C::Esort,      C::QuestionAnswering, C::PlaySmallGame, C::MakeChoice,
      C::Collect};
  // 50 metres, in hundredths. It replaces the point's own height, which is dropped.
  constexpr int kPointHeight = 5000;
  const C condition{quest.taskCondition};
  if (condition == C::KillMonster || (condition == C::Collect && quest.para2.Text() == TaskFinishCondi748::kRepeated)) {
    roleFlyById(quest.id, quest.para1);
  } else if (condition == C::ViewScene || condition == C::ViewSceneAndPlayAni) {
    const Place point = Place::Of(QuestPoint::Of(quest));
    roleFlyByPosition(quest.id, quest.para1, point.x, kPointHeight, point.z);
  } else if (std::ranges::count(kAtEndNpc, condition)) {
    // A condition that no branch names ends here without a flight or a tip.
    roleFlyById(quest.id, quest.endNpcId);
  }
}

void FlyShoes::roleFlyById(int taskTemplate, int npcId) {
  // The row is read at once, so npcId must have one in NewMonsterPo.
  const int scene = Find<NewMonsterPo>(npcId)->sceneId;
  const Vector3 goal = NewTaskProxy::getNpcPosition(scene, npcId);
  if (goal == Vector3::Zero) return Tip(21801297);  // placed by the server alone: the corner of the map is no goal
  const auto [x, y, z] = Place::Of(goal);
  roleFlyByPosition(taskTemplate, scene, x, y, z);
}

void FlyShoes::roleFlyByPosition(int taskTemplate, int sceneId, int x, int y, int z) {
  constexpr int kPauseMs = 3000;
  const auto hero = SceneController::CurrentHero();
  if (hero->currentStatus() == CharacterStatusType::DIE) return Tip(21800474);
  if (hero->IsJump()) return Tip(21800135);
  const auto quests = NewTaskProxy::Instance();
  // A flight under way blocks another one, and so does a pause: 2999 ms after FlyShoesDttm is too
  // early, 3000 ms is enough.
  if (quests->flight || GameApp::getServerTime() - quests->FlyShoesDttm < kPauseMs) return Tip(21801503);
  Place goal{x, y, z};
  // Distance and ground can be judged only in the scene where the hero stands. For another scene
  // the goal goes out as it came.
  if (SceneController::curScenePo->id == sceneId) {
    if (IsNearHero(goal)) return Tip(21801504);
    goal = LandingNear(goal);
  }
  NoteSender::SendNotification(NotificationConstant::INTERRUPT_TASK_AUTO_EXECUTION, "roleFlyShoes");
  // Held before StopHero, so that it can be put back afterwards.
  const auto way = SceneController::autoFindVo;
  StopHero();
  // To another scene he takes the errand's way along.
  const bool leadsThere = way && way->taskId == taskTemplate && way->sceneId == sceneId;
  if (leadsThere && SceneController::curScenePo->id != sceneId) SceneController::autoFindVo = way;
  GeneralOperationBox::Show(KLocalization::GetLocalString(21801505), OperationType::Fly, 0, 0, [=](int, int) {
    Message::SceneMessage::CancelFollow2Leader();
    NewTaskProxy::roleFly(taskTemplate, sceneId, goal.x, goal.y, goal.z);
  });
}

FlyShoes::Place FlyShoes::Place::Of(Vector3 point) {
  // Scales before it rounds, which keeps the centimetres: 12.34 metres become 1234.
  const auto hundredths = [](float metres) { return ToInt(Round(metres * 100)); };
  return {hundredths(point.x), hundredths(point.y), hundredths(point.z)};
}

bool FlyShoes::IsNearHero(Place goal) {
  constexpr double kShortestFlight = 2000;
  const Place hero = Place::Of(SceneController::CurrentHero()->Position());
  // Measured on the map, without height. An offset of 1200 and 1600 makes exactly 2000, 20 metres,
  // and is far enough to fly.
  return std::hypot(goal.x - hero.x, goal.z - hero.z) < kShortestFlight;
}

// On the ground, and a little aside, so that not everybody lands on the same spot.
FlyShoes::Place FlyShoes::LandingNear(Place goal) {
  constexpr int kTries = 100, kSpread = 2;
  // The integer division drops the centimetres, 1234 giving 12, before a few whole metres are
  // added or taken away. Height is shifted in the same way.
  const auto aside = [](int at) { return static_cast<float>(at / 100 + Random::Int(-kSpread, kSpread + 1)); };
  for (int i = 0; i < kTries; ++i) {
    if (const auto ground = GroundBelow({aside(goal.x), aside(goal.y), aside(goal.z)})) return Place::Of(*ground);
  }
  // After 100 tries without ground the goal is used unchanged.
  return goal;
}

void FlyShoes::StopHero() {
  NewTaskFinishCondi::StopAutoFight();  // he would walk on, and not be moved
  const auto hero = SceneController::CurrentHero();
  SceneController::Instance()->heroRunStop();
  // The note carries no wanted state, so it is sent only while he rides.
  if (hero->isRidingHorse) NoteSender::SendNotification(NotificationConstant::ROLE_CONTROL_RIDE_HORSE);
}

}  // namespace G
