/*
 * Points out monsters to low-level players, one after another. A scan note makes the proxy collect
 * one entry for each marked kind in the scene, then a second note opens the view if any entry is
 * still undone. The view takes the first such entry, waits its delay, checks that the monster's
 * place can be seen, and runs the focus until its m_done callback. Entries are shared through
 * FocusList: finished ones stay there as a memory, unfinished ones go when the scene changes.
 */
#include "features/quests/guide/FocusMonster.h"

#include "config/records/NewMonsterPo.h"
#include "config/records/ScenePo.h"
#include "config/records/SystemParamPo.h"
#include "engine/space/Camera.h"
#include "features/quests/OwnNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/guide/GuideHighlightMask.h"
#include "features/quests/guide/NoviceFocusEffect.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"
#include "ui/helpers/AtWindow.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "ui/images/RenderTextureKit.h"
#include "util/Lists.h"
#include "world/WorldNotes.h"
#include "world/characters/CharacterVo.h"
#include "world/characters/Monster.h"
#include "world/scene/SceneController.h"

namespace G {

bool FocusMonsterProxy::CheckScene(int sceneId) {
  constexpr int kScenesWithFocus = 314;
  const Str scenes = Param(kScenesWithFocus);
  // The parameter is a list such as 12|15|20, in which 15 is found and 5 is not; an empty one
  // turns the focus off everywhere.
  return !scenes.Empty() && std::ranges::count(text::Ints(scenes, '|'), sceneId) > 0;
}

void FocusMonsterProxy::ParseMonster() {
  if (!CheckScene(SceneController::curScenePo->id)) return;
  for (const auto& [uid, character] : SceneController::Instance()->objDic) {
    auto* monster = dynamic_cast<Monster*>(character.Get());
    if (!monster || monster->characterVo->type != RoleType::MONSTER || monster->monsterPo->sceneGuidance != 1) continue;
    const auto kind = monster->monsterPo;
    // A kind has one entry however many of its monsters stand here. Each further one, or a later
    // scan, only moves the entry's place and leaves isDone alone, so a finished kind isn't shown
    // again.
    if (const auto entry = FirstWhere(FocusList, [&](const auto& known) { return known->id == kind->id; })) {
      entry->worldPos = monster->Position();
    } else {
      // The record gives the delay in thousandths: 1500 becomes 1.5 seconds.
      FocusList.push_back(New<FocusParam>(
          FocusParam{kind->id, RefTo(&monster->Node()), text::Float(kind->guidanceParm) / 1000, monster->Position()}));
    }
  }
  SendNotification(NotificationConstant::START_DO_FOCUS_MONSTER_CONTINUE);
}

void FocusMonster::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_target, "Target");
  b.Part(m_mask, "Mask");
  b.Part(m_focus, "Mask");
}

void FocusMonster::CheckMonster(const std::vector<Ptr<FocusParam>>& entries) {
  const auto entry = FirstWhere(entries, [](const auto& next) { return !next->isDone; });
  // While an attempt waits or runs, further calls do nothing. Done lifts this but starts no other
  // entry; that takes another call.
  if (!entry || !m_isDoneOne) return;
  m_isDoneOne = false;
  // The place is checked after the delay, as the camera or the windows may have changed by then.
  // If the check fails, the entry stays undone and can be tried again.
  auto attempt = WhenAlive(RefTo(this), [this, entry] { CheckPos(entry->worldPos) ? DoFocus(*entry) : Done(); });
  if (entry->delay == 0) return attempt();
  RenderTextureKit::GetInstance()->DoDelayAction(attempt, entry->delay);
}

bool FocusMonster::CheckPos(Vector3 worldPos) const {
  if (IsAtWindow()) return false;  // it would darken the window, and take its touches
  constexpr float kFarthest = 40;  // beyond it, or behind the camera, nobody makes it out
  const auto camera = Camera::Main();
  const float away = camera ? camera->WorldToScreen(worldPos).z : 0;
  if (away < 0 || away > kFarthest) return false;
  const Vector2 at = SceneNodeUtil::worldToUI(worldPos);
  // The bounds are in UI units around the middle and leave out their edges: x 549 passes, 550
  // doesn't.
  const bool seen = std::abs(at.x) < 550 && at.y > -300 && at.y < 270;
  if (seen) m_target->Transform().SetPosition(at);
  return seen;
}

// The hero may run on meanwhile.
void FocusMonster::Frame() {
  if (!m_mask->Active()) return;
  m_target->Transform().SetPosition(SceneNodeUtil::worldToUI(m_at));
  m_focus->Aim(*m_target);
}

void FocusMonster::DoFocus(FocusParam& entry) {
  // Marked at the start, so that leaving the scene halfway doesn't bring the same kind back.
  entry.isDone = true;
  m_at = entry.worldPos;
  m_mask->SetActive(true);
  m_focus->m_Mask->arrow = m_target;
  m_focus->m_done = [this] { Done(); };
  m_focus->ResetValue(*m_target);
}

void FocusMonster::Done() {
  m_mask->SetActive(false);
  m_isDoneOne = true;
}

FocusMonsterMediator::FocusMonsterMediator() : WindowMediator(NAME) {
  On(NotificationConstant::START_DO_FOCUS_MONSTER, &FocusMonsterMediator::Scan);
  On(NotificationConstant::START_DO_FOCUS_MONSTER_CONTINUE, &FocusMonsterMediator::ShowNext);
  On(NotificationConstant::ROLE_CHANGE_SCENE, &FocusMonsterMediator::Leave);
}

// Who has grown up here needs nobody pointed out when he comes back.
void FocusMonsterMediator::Scan() {
  constexpr int kLastNoviceLevel = 10;
  if (!SceneController::curScenePo || MyRole().level > kLastNoviceLevel) return;
  Facade::Proxy<FocusMonsterProxy>()->ParseMonster();
}

// Whom the hero hasn't been shown here isn't shown elsewhere.
void FocusMonsterMediator::Leave() {
  // The next scan finds an erased kind anew if it stands there too.
  std::erase_if(Facade::Proxy<FocusMonsterProxy>()->FocusList, [](const auto& entry) { return !entry->isDone; });
  view.Close();
}

void FocusMonsterMediator::ShowNext() {
  const auto& entries = Facade::Proxy<FocusMonsterProxy>()->FocusList;
  if (std::ranges::any_of(entries, [](const auto& entry) { return !entry->isDone; })) ShowView();
}

void FocusMonsterMediator::ShowView() {
  view.Open({.path = FocusMonster::kTemplate, .layer = CanvasLayerOption::UIEffect},
            [](FocusMonster& v, bool) { v.CheckMonster(Facade::Proxy<FocusMonsterProxy>()->FocusList); });
}

}  // namespace G
