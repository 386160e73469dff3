// The part of Character that shows a change of hit points: on its bar, as a floating number and on the main screen.
#include "config/records/NewMonsterPo.h"
#include "engine/space/Renderer.h"
#include "features/teams/TeamProxy.h"
#include "framework/Facade.h"
#include "hud/HudNotes.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "hud/headbars/CharacterInfoLayer.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "ui/images/ExtendImage.h"
#include "world/OwnNotes.h"
#include "world/WorldNotes.h"
#include "world/camera/CameraController.h"
#include "world/characters/Hero.h"
#include "world/characters/Monster.h"
#include "world/combat/BuffMgr.h"
#include "world/combat/HurtNumberMgr.h"
#include "world/combat/TweenEffectController.h"
#include "world/scene/SceneController.h"

namespace G {

// Who caused a change of hit points, as the local player sees it.
struct Character::HpSource {
  // The character is looked up once and may be missing, for one who has left the scene, while
  // isHero compares ids alone and so holds even then.
  explicit HpSource(int uid)
      : character(SceneController::Instance() ? SceneController::Instance()->getCharacter(uid) : nullptr),
        isHero(uid == SceneController::curUid) {}

  Ref<Character> character;  // may be none
  bool isHero;

  // Our side is the hero and whoever has the hero as leader.
  bool IsOurs() const { return isHero || (character && character->characterVo->leaderId == SceneController::curUid); }
};

static bool HpIsOfTeamMate(const Ref<Character>& character) {
  return character && TeamProxy::Instance()->IsInMyTeam(character->characterVo->roleId);
}

static bool HpIsOfBoss(const Ref<Character>& character) {
  const auto monster = character ? character->As<Monster>() : nullptr;
  return monster && monster->IsBoss();
}

// Stores the new total, then drives the displays. A change of 0 updates the record but leaves the
// bar as it is. The total must be stored first: DoPopUpHp compares it with the maximum, and
// ShowBossBar works back from it to the value before the change.
void Character::ChangeHp(int hp, int changeValue, int senderUid, int damageType) {
  characterVo->batHp = hp;
  if (changeValue == 0) return;
  if (characterInfoBar) {
    const HpSource source(senderUid);
    characterInfoBar->SetHpValue(hp);
    ShowHpNumber(source, changeValue, damageType);
    ShowBossBar(source, changeValue);
    ShowOwnHp(source, changeValue);
  }
  // Stands outside the test for a bar, so a knight led by the hero reports its share of hit points
  // even while it has no bar.
  if (characterVo->type == RoleType::KNIGHT && characterVo->leaderId == SceneController::curUid) {
    Facade::SendNotification(NotificationConstant::PET_IN_BATTLE_HP_CHANGE, characterVo->HpShare());
  }
}

// Picks the kind of number. A change that neither comes from our side nor befalls the hero is
// shown just when it heals a team mate. The other cases need the source's character, for its
// leaderId, and show nothing without it.
void Character::ShowHpNumber(const HpSource& source, int changeValue, int damageType) {
  constexpr int kCritical = 1, kPiercing = 2;
  if (!source.IsOurs() && !As<Hero>()) {
    if (changeValue > 0 && HpIsOfTeamMate(this)) DoPopUpHp(RoleType::PLUS, changeValue, 0, 0);
    return;
  }
  if (!source.character) return;
  const int leaderId = source.character->characterVo->leaderId;
  if (changeValue > 0) return DoPopUpHp(RoleType::PLUS, changeValue, 0, leaderId);
  // Two bytes are packed into damageType: bits 8 to 15 hold 1 for a blocked blow, bits 16 to 23
  // the kind of blow. So 0x010100 gives CRIT with the BLOCK label, and 0x020000 a plain number
  // with WEAR. A block hides the WEAR label, as in 0x020100.
  const bool blocked = (damageType >> 8 & 0xFF) == 1;
  const int blow = damageType >> 16 & 0xFF;
  const int plain = source.IsOurs() ? RoleType::MINUS : RoleType::MINUS_PLAYER;
  const int unblocked = blow == kPiercing ? RoleType::WEAR : 0;
  // The change is negative here, so it is turned round: -300 pops up as 300.
  DoPopUpHp(blow == kCritical ? RoleType::CRIT : plain, -changeValue, blocked ? RoleType::BLOCK : unblocked, leaderId);
}

// The bar of a boss comes up when it trades blows with the hero or the hero's team.
void Character::ShowBossBar(const HpSource& source, int changeValue) {
  constexpr float kHalf = 0.5f;
  if (HpIsOfBoss(this)) {
    const CharacterVo& vo = *characterVo;
    if (source.isHero || HpIsOfTeamMate(source.character)) {
      Facade::SendNotification(NotificationConstant::SHOW_BOSS_INFO_BAR, vo.id);
    }
    // Sent whoever the source is, unlike the notice above. The second number is the value before
    // the change: 700 left after a change of -300 gives 1000.
    Facade::SendNotification(NotificationConstant::UPDATE_BOSS_INFO_BAR, List<int>{vo.id, vo.batHp - changeValue});
    // Runs at a change in either direction that ends below half; exactly half does not count.
    if (vo.HpShare() < kHalf) As<Monster>()->CheckShowChat(Monster::HpUnder, "50");
  } else if (HpIsOfBoss(source.character) && (As<Hero>() || HpIsOfTeamMate(this))) {
    Facade::SendNotification(NotificationConstant::SHOW_BOSS_INFO_BAR, source.character->characterVo->id);
  }
}

// The hero's own displays, or the bar of one whom the hero's side has hurt.
void Character::ShowOwnHp(const HpSource& source, int changeValue) {
  if (const auto hero = As<Hero>()) {
    Facade::SendNotification(NotificationConstant::ROLE_HP_UPDATE);
    if (changeValue < 0) hero->checkHeroUseItem();
    if (const auto cameras = CameraController::instance) cameras->CheckIfShowDangerEffect();
    return;
  }
  // A bar whose gradientAssembly is already active is left alone, so further blows do not set it
  // up again.
  if (changeValue > 0 || !source.IsOurs() || characterInfoBar->gradientAssembly->Node().Active()) return;
  characterInfoBar->SetRobotHpBar();
  SetHpBarShow(true);
}

// Floats a number up from the character. With an effectType above 0 the number and its label are
// put under one new node, so that they move together.
void Character::DoPopUpHp(int type, int changeHp, int effectType, int leaderId) {
  constexpr float kSeconds = 1, kLabelGap = -10;
  const CharacterVo& vo = *characterVo;
  const bool follows = vo.type == RoleType::KNIGHT || vo.type == RoleType::PET;
  // For a knight or pet, leaderId is that of the source, so its numbers appear when the hero leads
  // whoever caused them. Healing is not shown at full hit points, and batHp is already the new
  // total: 900 of 1000 healed by 100 shows nothing.
  if ((follows && leaderId != SceneController::curUid) || (type == RoleType::PLUS && vo.batHp >= vo.batHpMax)) return;
  const auto layer = CharacterInfoLayer::GetInfoLayer();
  if (!layer) return;
  auto display = HurtNumberMgr::getNumberSprite(type, changeHp, layer->hurtNumberLayer);
  if (effectType > 0) {
    // From here on display is the new parent node, and number holds the sprite made above.
    const auto number = std::exchange(display, SceneNode::Make("effectHpNumber", layer->hurtNumberLayer));
    const auto label = HurtNumberMgr::getTypeBitmap(effectType);
    label->Node().SetParent(display, false);
    // The label is shifted left by its own width: one 40 wide sits at x = -50, with the number at
    // -10.
    label->Node().Transform().SetLocalPosition({kLabelGap - label->PreferredWidth(), 0, 0});
    number->SetParent(display, false);
    number->Transform().SetLocalPosition({kLabelGap, 0, 0});
  }
  // A damageHeight of 0 means none is set, and the height of the model is used.
  const Vector2 start = OnScreen(vo.damageHeight != 0 ? vo.damageHeight : ModelHeight());
  TweenEffectController::Instance()->doDisplayMove(display, start, OnScreen(kFloatEndHeight), type, kSeconds);
}

void Character::DoPopUpBuff(int id, int type) {
  const auto layer = CharacterInfoLayer::GetInfoLayer();
  if (!layer || !BuffHintType::IsKnown(type)) return;
  auto hint = BuffMgr::getBuffByPool();
  // A hint from the pool is refilled for this buff; a new one is built when the pool has none to
  // give.
  if (hint) {
    BuffMgr::setBuffByPool(id, hint, type);
  } else {
    hint = BuffMgr::getBuffSprite(id, layer->buffLayer, type);
  }
  TweenEffectController::doBuffMove(hint, OnScreen(ModelHeight()), OnScreen(kFloatEndHeight), type);
}

float Character::ModelHeight() const {
  constexpr float kUsual = 2;
  // The usual height stands in until a model with a skin is attached.
  return meshRendere ? meshRendere->WorldBounds().Size().y : kUsual;
}

Vector2 Character::OnScreen(float height) const { return SceneNodeUtil::worldToUI(Position() + Vector3::Up * height); }

}  // namespace G
