/*
 * Keeps a place in a linked chain of guide steps and picks the registered marker to show next.
 * Events, fresh markers and newly reached steps lead to ActiveTrigger, which looks for a fitting
 * marker in dicTriggers and passes its step to Show. Show puts off a masking step while the player
 * is busy, then clears other windows and notifies the guide window. FinishGuide moves the place on
 * and reports it, while SetGuideIndex drops the markers left behind. Whether a step is past goes
 * by its place in the chain, not by the size of its id.
 */
#include "features/quests/NewGuideProxy.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/GameSystemPo.h"
#include "config/records/NewGuidePo.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/martial/WuXueProxy.h"
#include "features/martial/WuXueVo.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/OwnNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/guide/NewGuideMediator.h"
#include "features/quests/widgets/NewGuideTrigger.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"
#include "hud/main/MainMediator.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Quests.h"
#include "ui/dialogs/InvitationProxy.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"
#include "world/characters/Hero.h"
#include "world/combat/BattleProxy.h"
#include "world/scene/SceneController.h"
#include "world/states/CharacterStatus.h"

namespace G {

static NewGuideType KindOf(const NewGuidePo& step) { return static_cast<NewGuideType>(step.type()); }

static std::vector<std::string> WindowsIn(Cell list) {
  return list.Empty() ? std::vector<std::string>() : StringUtil::SplitOften1(list);
}

void NewGuideProxy::Init() {
  instance = RefTo(this);
  On(&NewGuideProxy::ResponseS2CLeading);
  DataModelManager::RegisterDataModel(this);
}

void NewGuideProxy::Reset() {
  guideIndex = NewGuideId::Head;
  dicGuide.clear();
  dicTriggers.clear();
  finishBtnList.clear();
  nowDisplayGuide = {};
  // A ShowLater that went on waiting could bring up its old step once markers are registered anew.
  StopRoutine(waiting_);
}

// Built at the first use, from the first row along nextId: a chain 1, 5, 3 gives the places 0, 1,
// 2. It ends at nextId 0, at an id without a row, or at a step met before, so a ring in the table
// can't loop forever.
const std::map<int, int>& NewGuideProxy::DicGuide() {
  if (!dicGuide.empty() || All<NewGuidePo>().size() == 0) return dicGuide;
  Row<NewGuidePo> step = All<NewGuidePo>().front();
  while (step && dicGuide.emplace(step->id, static_cast<int>(dicGuide.size())).second && step->nextId != 0) {
    step = Find<NewGuidePo>(step->nextId);
  }
  return dicGuide;
}

bool NewGuideProxy::IsGuideFinish(int index) {
  const auto& places = DicGuide();
  // The current step isn't finished. In a chain 1, 5, 3 with guideIndex 5, step 1 is finished, 5
  // and 3 are not. Once guideIndex has left the chain, as with the 0 behind the last step, every
  // step is finished.
  return !places.contains(index) || !places.contains(guideIndex) || places.at(index) < places.at(guideIndex);
}

void NewGuideProxy::SetGuideIndex(int index) {
  if (index == guideIndex) return;
  guideIndex = index;
  // guideIndex must be set by now, since IsDue compares with it. This can come back into
  // SetGuideIndex: a reached SkillStudy marker finishes SkillSelect through ActiveTrigger.
  if (const auto trigger = TriggerOf(index)) OnReached(*trigger);
  // Walks over a copy, because the loop removes from the map itself.
  for (const auto& [id, trigger] : OrderedMap(dicTriggers)) {
    if (IsGuideFinish(id)) dicTriggers.Remove(id);
  }
}

void NewGuideProxy::OnReached(NewGuideTrigger& trigger) {
  const auto step = Find<NewGuidePo>(trigger.guideId);
  const NewGuideType kind = KindOf(*step);
  // Just these two kinds start by being reached; the others wait for their event or for a marker
  // to register.
  if ((kind != NewGuideType::FinishRecentTirgger && kind != NewGuideType::SkillStudy) || !IsDue(*step)) return;
  if (trigger.Node().Active()) return ActiveTrigger(kind);
  // A hidden marker is only flagged, and its step isn't shown from here.
  trigger.isWaitForActive = true;
}

void NewGuideProxy::FinishGuide(int index) {
  // Cleared even for a step that was finished before, so that it no longer counts as shown.
  nowDisplayGuide = {};
  if (IsGuideFinish(index)) return;
  SetGuideIndex(Find<NewGuidePo>(index)->nextId);
  // Sends guideIndex and not the nextId from above, as SetGuideIndex may have moved further on.
  SendC2SLeading(guideIndex);
}

void NewGuideProxy::SendC2SLeading(int nodeId) { Send(msg::C2SLeading{.nodeId = nodeId}); }

// An index that is already set changes nothing; a new one drops markers and can start a step, just
// as local progress does.
void NewGuideProxy::ResponseS2CLeading(const msg::S2CLeading& s2CLeading) { SetGuideIndex(s2CLeading.nodeId); }

void NewGuideProxy::RegisterTrigger(const Ref<NewGuideTrigger>& trigger) {
  const int id = trigger->guideId;
  if (TriggerOf(id) || IsGuideFinish(id)) return;
  dicTriggers.Set(id, trigger);
  const auto step = Find<NewGuidePo>(id);
  if (!IsDue(*step)) return;
  const NewGuideType kind = KindOf(*step);
  // Plays the missed event again with parameters that Matches will accept: the step's own id for
  // TriggerAwake, its typeParams for the rest. ActiveTrigger still takes the first marker that
  // fits, which may be another one with the same parameters.
  ActiveTrigger(kind, kind == NewGuideType::TriggerAwake ? std::vector{id} : step->typeParams());
}

// The end of a second marker of a step leaves the first one alone.
void NewGuideProxy::UnRegisterTrigger(const NewGuideTrigger& trigger) {
  const auto stored = TriggerOf(trigger.guideId);
  if (!stored || stored.Get() == &trigger) dicTriggers.Remove(trigger.guideId);
}

void NewGuideProxy::RegisterChildTrigger(const Ref<SceneNode>& parent, NewGuidePosition positionId) {
  for (const auto& trigger : parent->AllBelow<NewGuideTrigger>(true)) {
    // Has to come before registering, which can start the step at once; Show is given the position
    // from the marker.
    trigger->pos = positionId;
    trigger->RegisterSelf();
  }
}

Ref<NewGuideTrigger> NewGuideProxy::TriggerOf(int guideId) const {
  const auto* trigger = dicTriggers.Find(guideId);
  return trigger ? *trigger : nullptr;
}

// Whether what the step waits for has happened already.
bool NewGuideProxy::IsDue(const NewGuidePo& step) {
  const auto params = step.typeParams();
  switch (KindOf(step)) {
    case NewGuideType::OpenSystem:
      return !params.empty() && SystemOpenProxy::isSystemOpen(params.front());
    case NewGuideType::TriggerAwake:
      return true;
    case NewGuideType::FinishRecentTirgger:
      return step.id == guideIndex;
    case NewGuideType::GetTask:
      return !params.empty() && NewTaskProxy::Instance()->GetITriggerTask(params.front());
    case NewGuideType::OpenActivity: {
      const auto activity = params.empty() ? Row<GameSystemPo>() : Find<GameSystemPo>(params.front());
      return activity && MyRole().level >= activity->openLv;
    }
    case NewGuideType::SkillStudy:
      return IsGuideFinish(NewGuideId::OpenSkill);
    // AngerMax ends up here. Nothing records that it has happened, so only a later ActiveTrigger
    // can start such a step.
    default:
      return false;
  }
}

// Where IsDue asks about the present state, this compares with an event. Only the first numbers
// count: an event with 12 fits typeParams of 12 and 3. If either list is empty, the kinds that
// compare numbers don't match.
bool NewGuideProxy::Matches(const NewGuidePo& step, const std::vector<int>& pars) {
  switch (KindOf(step)) {
    case NewGuideType::OpenSystem:
    case NewGuideType::GetTask:
    case NewGuideType::OpenActivity: {
      const auto params = step.typeParams();
      return !params.empty() && !pars.empty() && params.front() == pars.front();
    }
    case NewGuideType::TriggerAwake:
      return !IsGuideFinish(step.id) && !pars.empty() && pars.front() == step.id;
    case NewGuideType::FinishRecentTirgger:
      return step.id == guideIndex;
    case NewGuideType::AngerMax:
    case NewGuideType::SkillStudy:
      return true;
    default:
      return false;
  }
}

void NewGuideProxy::ActiveTrigger(NewGuideType type, const std::vector<int>& pars) {
  const auto trigger = FirstWhere(ValuesOf(dicTriggers), [&](const Ref<NewGuideTrigger>& marker) {
    const auto step = marker ? Find<NewGuidePo>(marker->guideId) : Row<NewGuidePo>();
    return step && KindOf(*step) == type && Matches(*step, pars);
  });
  if (!trigger) return;
  // SkillStudy brings up no step of its own here. It selects a slot for the player and finishes
  // SkillSelect, which moves the chain on.
  if (type != NewGuideType::SkillStudy) return Show(Find<NewGuidePo>(trigger->guideId), trigger->pos);
  AutoSelectSkill();
  FinishGuide(NewGuideId::SkillSelect);
}

// Nobody can strike, answer or get up again beneath its mask.
static bool MaskMustWait(const NewGuidePo& step) {
  const auto hero = SceneController::CurrentHero();
  return step.guideType > NewGuideProxy::kNormal && (BattleProxy::inBattle() || InvitationProxy::IsAsked() ||
                                                     (hero && hero->currentStatus() == CharacterStatusType::DIE));
}

Routine NewGuideProxy::ShowLater(Row<NewGuidePo> step, NewGuidePosition position) {
  while (MaskMustWait(*step)) co_await NextFrame();
  // While it waited, the marker may have gone or the step been finished. Show finds the mask free
  // in this same frame, so it doesn't start another wait.
  if (TriggerOf(step->id) && !IsGuideFinish(step->id)) Show(step, position);
}

void NewGuideProxy::Show(Row<NewGuidePo> step, NewGuidePosition position) {
  if (MaskMustWait(*step)) {
    // One step waits at a time, and a newer one replaces it. A step of kNormal never waits and
    // leaves the waiting one alone.
    StopRoutine(waiting_);
    waiting_ = StartRoutine(ShowLater(step, position));
    return;
  }
  Prepare(step->id);
  // Set before the windows close, so isContainInTemplates answers for the new step by then.
  nowDisplayGuide = step;
  CloseOtherUI(step->template_);
  if (const auto& main = MainMediator::Instance()->view) {
    // The corner shows one area at a time. It is toggled only if the target lies in the hidden
    // one; Default equals neither and leaves it as it is.
    const auto hidden = main->IsSkillControl ? NewGuidePosition::Function : NewGuidePosition::Skill;
    if (position == hidden) Facade::SendNotification(NotificationConstant::ToggleSkillGrow);
  }
  Facade::SendNotification(NotificationConstant::SHOW_NEW_GUIDE_VIEW, step);
}

// nowDisplayGuide stays set from Show until FinishGuide or Reset, whether or not the window points
// at anything, so the mediator is asked as well.
bool NewGuideProxy::IsShown() const { return nowDisplayGuide && NewGuideMediator::Instance()->IsPointing(); }

bool NewGuideProxy::IsForcing() const { return IsShown() && nowDisplayGuide->guideType > kNormal; }

bool NewGuideProxy::IsInNormalGuide() const { return IsShown() && nowDisplayGuide->guideType == kNormal; }

bool NewGuideProxy::isContainInTemplates(std::string_view templateName) const {
  return nowDisplayGuide && std::ranges::count(WindowsIn(nowDisplayGuide->template_), templateName) > 0;
}

void NewGuideProxy::CloseOtherUI(Cell templateListStr) {
  UIManager::CleanAllUIExcept(WindowsIn(templateListStr));
  if (const auto hero = SceneController::CurrentHero()) hero->Body()->RunStop(true);
}

void NewGuideProxy::AddFinishBtn(const Ref<NewGuideFinishBtn>& btn) {
  if (std::ranges::count(finishBtnList, btn) == 0) finishBtnList.push_back(btn);
}

void NewGuideProxy::RemoveFinishBtn(const NewGuideFinishBtn& btn) {
  // Entries that have become null are swept out in the same pass.
  std::erase_if(finishBtnList, [&](const auto& listed) { return !listed || listed.Get() == &btn; });
}

void NewGuideProxy::RemoveBtnById(int guideId) const {
  for (const auto& btn : std::vector(finishBtnList)) {  // a hidden one leaves the list
    if (btn && btn->guideId == guideId) btn->Node().SetActive(false);
  }
}

// The lesson on study needs an untouched art in a slot, and a second copy of it to use up.
namespace StudyLesson {

constexpr int kDefaultSlot = 2;

static std::vector<RoleWuXueSlotProxy::Slot> Slots() {
  return Where(ValuesOf(RoleWuXueSlotProxy::Instance().DicWaiGongWuXueSlot),
               [](const auto& slot) { return slot->Position != RoleWuXueSlotProxy::kFixedSlot; });
}

static bool Fits(const RoleWuXueSlotProxy::Slot& slot) {
  const auto& art = slot->WuXueVo;
  return art && art->IsUntouched() &&
         std::ranges::any_of(WuXueProxy::Instance().waigongWuXueList, [&](const auto& copy) {
           return copy->IsUntouched() && copy->baseWuXueId == art->baseWuXueId;
         });
}

}  // namespace StudyLesson

void NewGuideProxy::Prepare(int triggerId) {
  if (triggerId != NewGuideId::OpenSkill) return;
  const auto slots = StudyLesson::Slots();
  // A slot that fits already needs no change.
  if (std::ranges::any_of(slots, StudyLesson::Fits)) return;
  const auto art =
      FirstWhere(WuXueProxy::Instance().waigongWuXueList, [](const auto& book) { return book->IsUntouched(); });
  // The step is shown all the same; only the preparation is left out.
  if (!art) {
    return DebugUtil::log(
        "技能引导需要装备一个0星0进度的武学，背包里有一个0星0进度的武学，两者为同名武学，目前没满足此前提",
        DebugUtil::INFO);
  }
  // A slot with the same art comes first. As no slot fits, the one worn there isn't untouched, and
  // the untouched copy takes its place. Next comes an empty slot, and then kDefaultSlot, whatever
  // it holds.
  auto slot =
      FirstWhere(slots, [&](const auto& s) { return s->WuXueVo && s->WuXueVo->baseWuXueId == art->baseWuXueId; });
  if (!slot) slot = FirstWhere(slots, [](const auto& s) { return !s->WuXueVo; });
  RoleWuXueSlotProxy::Instance().SendWaerWuXue(slot ? slot->Position : StudyLesson::kDefaultSlot, art);
}

void NewGuideProxy::AutoSelectSkill() {
  const auto fitting = Where(StudyLesson::Slots(), StudyLesson::Fits);
  // Takes the last slot that fits, or slot 2 if none does.
  Facade::SendNotification(NotificationConstant::AUTO_SELECT_SKILL_SLOT,
                           fitting.empty() ? StudyLesson::kDefaultSlot : fitting.back()->Position);
}

}  // namespace G
