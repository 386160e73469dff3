/*
 * Runs a player character from local data: Frame drives its state machine and its fighter, and
 * AddModelObj ties it to a model and builds that fighter. characterVo must be set before Created
 * or AddModelObj runs, since both use it unchecked.
 */
#include "gm/stage/DummyHero.h"

#include "config/define/AnimationType.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Clock.h"
#include "world/actions/CharacterEvent.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/IdentityType.h"

namespace G {

void DummyHero::Created() {
  Player::Created();
  characterVo->id = Node().Id();
}

void DummyHero::Frame() {
  UpdateBaseFsm();
  // There is no fighter until AddModelObj has run.
  if (characterWrap) characterWrap->Update(Clock::DeltaTime());
}

std::optional<int> DummyHero::StageIdentity() const {
  return isLeader ? IdentityType::self : IdentityType::enemyPlayer;
}

void DummyHero::AddModelObj(const Ref<SceneNode>& model, bool) {
  modelObj = model;
  if (model.Get() != &Node()) model->SetParent(&Node(), false);  // on the stage it sits on its model
  animator = model->Get<Animator>();
  meshRendere = SceneNodeFactory::SkinOf(model);
  if (characterVo->type == RoleType::PLAYER) model->Add<CharacterEvent>()->_me = this;
  if (characterVo->state == RoleType::STATE_DIE) {
    ChangeStatus(CharacterStatusType::DIE);
  } else if (currentStatus() == CharacterStatusType::MOVE) {
    animator->SetInt(AnimationType::PARAMETERS_MOVESUBTYPE, moveSubType);
  }
  characterWrap = New<CharacterWrap>(RefTo(this), characterVo->heroId);
  // Has to follow the assignment above, which lets go of the earlier fighter: logical_not picks
  // the entries that test as empty, and only then does the new one join the list.
  std::erase_if(ActBatSysUtils::charactorList, std::logical_not());  // with the fighter of an earlier model
  ActBatSysUtils::charactorList.push_back(RefTo(characterWrap.Get()));
  characterWrap->Init(true, true);
}

}  // namespace G
