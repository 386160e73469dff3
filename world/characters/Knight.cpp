/*
 * Once a frame it takes one of two ways by owner: a knight of the current player may speak a line
 * from its HeroPo row, and one of another player follows its owner's visibility. The row is looked
 * up in Started and only for type KNIGHT, so without it there is no speech. Disabled and Frame
 * share the animator's rest, counted in frames.
 */
#include "world/characters/Knight.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/HeroPo.h"
#include "engine/motion/Animator.h"
#include "framework/Facade.h"
#include "util/Lists.h"
#include "util/RandomUtil.h"
#include "util/RateGate.h"
#include "world/OwnNotes.h"
#include "world/characters/Hero.h"
#include "world/combat/CharacterWrap.h"
#include "world/scene/SceneController.h"

namespace G {

bool Knight::IsOurs() const { return characterVo->leaderId == SceneController::curUid; }

void Knight::Started() {
  Character::Started();
  AddRoleShadow(false);
  AddQualityEffect();
  if (IsUnderWay()) RunToPoint(characterVo->targetPos);
}

void Knight::Frame() {
  constexpr int kRestFrames = 2;
  Character::Frame();
  if (hasDestroyed) return;
  IsOurs() ? UpdateChatMsg() : UpdateVisibel();
  // Enabled zeroes the count, which grows only while the animator is off: it reads 1, 2, 3, and
  // the third frame switches the animator on.
  if (animator && !animator->IsEnabled() && ++frame > kRestFrames) animator->SetEnabled(true);
}

void Knight::Disabled() {
  if (animator) animator->SetEnabled(false);
}

void Knight::AddModelObj(const Ref<SceneNode>& model, bool) {
  Character::AddModelObj(model, false);
  characterWrap->Init(false, true);
  if (IsOurs() && characterVo->type == RoleType::KNIGHT) {
    Facade::SendNotification(NotificationConstant::PET_IN_BATTLE_HP_CHANGE, characterVo->HpShare());
  }
}

void Knight::AddQualityEffect() {
  static constexpr std::array kAuras = {0, 150062, 150063, 150064, 150065};  // by quality
  if (characterVo->type != RoleType::KNIGHT) return;
  heroPo = Find<HeroPo>(characterVo->heroId);
  if (heroPo) AddAura(At1(kAuras, heroPo->quality, 0));
}

void Knight::UpdateChatMsg() {
  constexpr float kSeconds = 5;
  // talkTime lies at the end of the last line, so the pause runs from there. Its length is drawn
  // anew on each call.
  if (!heroPo || Clock::Time() - talkTime < static_cast<float>(RandomUtil::getRandomInt(5, 10))) return;
  if (characterVo->robotId != 0 || !SceneController::CurrentHero() || !IsFreeToSpeak()) return;
  const Str talk = heroPo->talk();
  if (talk.Empty() || RandomUtil::getRandomInt(0, 100) > heroPo->talkRate) return;
  const std::string line = RandomUtil::Pick(StringUtil::SplitOften1(talk));
  if (Say(line, kSeconds, heroPo->headInfo)) talkTime = Clock::Time() + kSeconds;
}

// That of another player is seen while its owner is.
void Knight::UpdateVisibel() {
  constexpr int kCheckFrames = 30;
  const auto scene = SceneController::Instance();
  if (!scene || !EveryNth(kCheckFrames)) return;
  const auto owner = scene->getCharacter(characterVo->leaderId);
  const bool unseen = !owner || !owner->visibel;
  // The exchange stores the new state and yields the old one. So it is hidden at each check while
  // the owner is unseen, shown once when the owner is back, and otherwise left alone.
  if (std::exchange(ownerUnseen_, unseen) || unseen) SetVisibel(!unseen);
}

}  // namespace G
