/*
 * Turns the server's dress messages into changes of DressViewProxy, HorseProxy, the account record
 * and the characters in the scene; some handlers then send notes to the views. The reads from the
 * ByteArray follow the wire order, so a dropped read would shift the values after it.
 * CurrentDressInfo splits by role: DressSelf also records the player's own state, DressOther only
 * changes a character that the scene holds, and both go through CharacterOf and Dress.
 */
#include "features/appearance/DressViewMessage.h"

#include "config/StaticGroup.h"
#include "config/records/DressPo.h"
#include "engine/motion/Animator.h"
#include "features/appearance/DressViewProxy.h"
#include "features/appearance/OwnNotes.h"
#include "features/mounts/HorseProxy.h"
#include "features/mounts/MountNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/HudNotes.h"
#include "login/UserProxy.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/Localized.h"
#include "world/characters/Hero.h"
#include "world/combat/CharacterWrap.h"
#include "world/scene/SceneController.h"

namespace Message {

using G::ByteArray;
using G::DressViewProxy;
using G::HorseProxy;
using G::NoteSender;
using G::SceneController;
namespace NotificationConstant = G::NotificationConstant;

// Models, and the dresses that they belong to.
struct DressViewMessage::Look {
  int body, ride, skin, wing, weapon;
  int bodyDress, rideDress, skinDress, wingDress, weaponDress, faceDress;
};

void DressViewMessage::updateTreasurePoint(ByteArray& command) {
  auto& treasure = DressViewProxy::Instance()->treasurePoint;
  treasure.level = command.ReadVarint32();
  treasure.pointNum = command.ReadVarint32();
  NoteSender::SendNotification(NotificationConstant::TREASURE_POINT_VIEW_UPDATE);
}

void DressViewMessage::dressOn(ByteArray& command) {
  const auto model = DressViewProxy::Instance();
  model->dressNow.fromback = true;
  // The id put on comes first here, while dressOff reads the id taken off first.
  const int on = command.ReadVarint32(), off = command.ReadVarint32();
  // This number isn't used, but reading it moves the stream past it.
  command.ReadVarint32();
  model->dressOn(on, off);
  // Has to follow dressOn, because it walks the worn flags just set and fills dressNow and the
  // hero's dress ids from them.
  model->checkUnlockInfo();
  NoteSender::SendNotification(NotificationConstant::DRESS_ON_ONE);
}

void DressViewMessage::dressOff(ByteArray& command) {
  const auto model = DressViewProxy::Instance();
  model->dressNow.fromback = true;
  const int off = command.ReadVarint32(), on = command.ReadVarint32();
  command.ReadVarint32();
  // SetWorn ignores an id that the list lacks, so neither id needs a test here.
  model->SetWorn(off, false);
  model->SetWorn(on, true);
  NoteSender::SendNotification(NotificationConstant::DRESS_OFF_CURRENT);
}

void DressViewMessage::CurrentDressInfo(ByteArray& command) {
  const std::int64_t roleId = command.ReadLong();
  Look look{};
  // This is the wire order, not the order of Look's fields: the third number is skinDress and the
  // eighth is skin.
  for (int* field : {&look.body, &look.ride, &look.skinDress, &look.wing, &look.weapon, &look.bodyDress,
                     &look.rideDress, &look.skin, &look.wingDress, &look.weaponDress, &look.faceDress}) {
    *field = command.ReadVarint32();
  }
  roleId == G::MyRole().roleid ? DressSelf(roleId, look) : DressOther(roleId, look);
}

// The result is empty without a scene, so callers test it. The player's own id goes to CurrentHero
// instead of the look-up by role.
Ref<G::Character> DressViewMessage::CharacterOf(std::int64_t roleId) {
  const auto scene = SceneController::Instance();
  if (!scene) return {};
  if (roleId == G::MyRole().roleid) return SceneController::CurrentHero();
  return scene->getCharacterByRoleId(roleId);
}

void DressViewMessage::Dress(G::Character& character, const Look& look) {
  G::CharacterVo& vo = *character.characterVo;
  vo.setCurrentDress(look.bodyDress, look.rideDress, look.wingDress, look.weaponDress);
  const auto player = character.As<G::Player>();
  // Dress ids are stored for any Character, but the models below only for a Player.
  if (!player) return;
  player->UpdateAvatar(look.body, look.weapon, look.wing, false);
  vo.modelAvatar = look.body;
  vo.wingAvatar = look.wing;
  vo.weaponAvatar = look.weapon;
}

void DressViewMessage::DressOther(std::int64_t roleId, const Look& look) {
  const auto character = CharacterOf(roleId);
  if (!character) return;
  Dress(*character, look);
  if (!character->As<G::Player>()) return;
  // Dress stores no ride model, so another player's is set here.
  character->characterVo->horseResourceId = look.ride;
  if (character->animator) character->animator->SetBool("Idle", true);
}

// Takes its own copy of Look, since a mount's skin is written over the ride below.
void DressViewMessage::DressSelf(std::int64_t roleId, Look look) {
  const auto model = DressViewProxy::Instance();
  // Keeps the ride as sent, before a skin replaces it. fromback is passed through so that this
  // message doesn't clear it.
  model->dressNow = {look.body, look.ride, look.wing, look.weapon, model->dressNow.fromback};
  model->isChooseOnHorse = look.rideDress > 0;
  // With ride 501, rideDress 12, skin 777 and skinDress 30, dressNow.horseId stays 501, while the
  // account and the hero get dress 30 and the account also model 777.
  if (model->isChooseOnHorse && look.skinDress > 0) {
    look.rideDress = look.skinDress;
    look.ride = look.skin;
  }
  if (const auto account = G::EmberFacade::Proxy<G::UserProxy>()->userPo) {
    account->changeDress(roleId, look.body, look.faceDress, look.ride, look.wing, look.weapon, look.bodyDress,
                         look.rideDress, look.wingDress, look.weaponDress);
  }
  if (const auto hero = CharacterOf(roleId)) Dress(*hero, look);
}

void DressViewMessage::unlockOne(ByteArray& command) {
  const int id = command.ReadVarint32(), lockState = command.ReadVarint32(), deadLine = command.ReadVarint32();
  // A dress that the list lacks is passed over, yet the mount state and the notes below still go
  // out.
  if (const auto dress = DressViewProxy::Instance()->getDressByID(id)) {
    dress->dressLockState = lockState;
    dress->deadLine = deadLine;
  }
  HorseProxy::Instance().SetActiveState(id, lockState);
  NoteSender::SendNotification(NotificationConstant::DRESS_UNLOCK_ONE);
  NoteSender::SendNotification(NotificationConstant::HORSE_SELECT_UPDATE);
  HorseProxy::UpdateRedPoint();
  const auto row = G::Find<G::DressPo>(id);
  // Other kinds of dress end here, and so does a mount while there is no hero.
  if (!row || row->type != G::DressType::kMount || !SceneController::CurrentHero()) return;
  HorseProxy::Instance().OnUnlockNewHorse(id);
  NoteSender::SendNotification(NotificationConstant::SHOW_COMMON_TIPS_VIEW, id, "1");
}

void DressViewMessage::BackToIdle(ByteArray& command) {
  const auto character = CharacterOf(command.ReadLong());
  if (character && character->characterWrap) character->characterWrap->ToIdleState();
}

void DressViewMessage::UnlockDressSuccess(ByteArray& command) {
  // The message brings only an id, so the state is fixed here; 3 lies outside the 1 and 2 that
  // IsTimeLimited accepts.
  constexpr int kForEver = 3;
  const int id = command.ReadVarint32();
  HorseProxy::Instance().SetActiveState(id, kForEver);
  if (const auto row = G::Find<G::DressPo>(id))
    G::PopTips::ShowPopTips(G::Localized(21800166) + G::Localized(row->nameId));
  NoteSender::SendNotification(NotificationConstant::HORSE_SELECT_UPDATE);
}

}  // namespace Message
