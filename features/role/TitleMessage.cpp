/*
 * Turns the server's title messages into changes of the owned list and of the title shown on
 * characters. The full list replaces what TitleViewProxy holds. A single change is read into a
 * Change and goes, by role id, either to the player's own data and hero or to another character in
 * the scene. Fields are told apart by position alone, so the reads must keep the order of the
 * message. A change and a check-in each end with a notification, sent once the data is up to date.
 */
#include "features/role/TitleMessage.h"

#include "features/role/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "features/role/TitleViewProxy.h"
#include "framework/Facade.h"
#include "hud/HudNotes.h"
#include "ui/dialogs/PopTips.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace Message {

using G::ByteArray;
using G::Facade;
using G::KLocalization;
using G::NoteSender;
using G::TitleViewProxy;
using G::TitleVo;
namespace NotificationConstant = G::NotificationConstant;

void TitleMessage::getRoleTitles(ByteArray& command) {
  std::vector<Ptr<TitleVo>> owned;
  for (int left = command.ReadShort(); left > 0; --left) {
    // In this list the power comes straight after each grant, while a single change has other
    // fields in between, so ReadGrant leaves it to its callers.
    owned.push_back(ReadGrant(command));
    owned.back()->power = command.ReadLong();
  }
  const auto titles = Facade::Proxy<TitleViewProxy>();
  titles->putTitles(std::move(owned));
  titles->nowTitleID = G::MyRole().title;
}

void TitleMessage::getRoleNewTitle(ByteArray& command) {
  // Braced initialisers are evaluated from left to right, so these members must stay in the order
  // in which the message holds them.
  const Change change{.title = ReadGrant(command),
                      .added = command.ReadBool(),
                      .removed = command.ReadBool(),
                      .wornId = command.ReadVarint32()};
  change.title->dyncTitleName = command.ReadString();
  change.title->power = command.ReadLong();
  if (change.title->roleId == G::MyRole().roleid) {
    // The list has to change first: ShowOnHero looks the worn title up in it and would not find
    // one that was just granted.
    ChangeOwn(change);
    ShowOnHero(change);
  } else {
    ShowOnOther(change);
  }
  NoteSender::SendNotification(NotificationConstant::ROLE_TITLE_UPDATE);
}

void TitleMessage::checkIn(ByteArray&) {
  Facade::Proxy<TitleViewProxy>()->checkIn();
  NoteSender::SendNotification(NotificationConstant::ROLE_TITLE_CHECK);
}

Ptr<TitleVo> TitleMessage::ReadGrant(ByteArray& command) {
  return New<TitleVo>(TitleVo{.id = command.ReadVarint32(),
                              .roleId = command.ReadLong(),
                              .titleId = command.ReadVarint32(),
                              .quality = command.ReadVarint32(),
                              .checkNew = command.ReadVarint32(),
                              .createTime = command.ReadLong(),
                              .limitTime = command.ReadLong(),
                              .titleName = command.ReadString()});
}

bool TitleMessage::Change::TellsWorn() const {
  // After a grant with id 12, a worn id of 12 says that the new title is on, while 7 means that
  // the role still wears title 7.
  if (removed) return wornId == 0;
  return !added || wornId == title->id;
}

void TitleMessage::ChangeOwn(const Change& change) {
  const auto titles = Facade::Proxy<TitleViewProxy>();
  const auto tell = [&](int textId) {
    G::PopTips::ShowPopTips(KLocalization::GetLocalString(textId).Text() + change.title->titleName +
                            KLocalization::GetLocalString(21800254).Text());
  };
  if (change.removed) {
    tell(21800253);
    titles->delTitle(change.title->id);
  } else if (change.added) {
    titles->putTitle(change.title);
    tell(21800255);
    Facade::SendNotification(NotificationConstant::SHOW_COMMON_TIPS_VIEW, change.title, "2");
  }
  // Runs in all three cases; for a title that is merely put on or taken off, these two lines are
  // the whole change.
  titles->nowTitleID = change.wornId;
  G::RoleInfoProxy::Instance()->setTitle(change.wornId);
}

void TitleMessage::ShowOnHero(const Change& change) {
  const auto hero = G::SceneController::CurrentHero();
  if (!hero) return;
  if (const auto record = hero->characterVo; record && change.TellsWorn()) {
    record->title = change.wornId;
    record->titleName = change.title->titleName;
    record->titleNo = change.title->titleId;
  }
  // The shown name comes from the owned list, by grant id, and is empty when no owned title has
  // that id.
  const auto worn = Facade::Proxy<TitleViewProxy>()->getTitleVoByID(change.wornId);
  hero->SetTitleName(worn ? worn->titleName : "");
}

void TitleMessage::ShowOnOther(const Change& change) {
  const auto scene = G::SceneController::Instance();
  const auto other = scene ? scene->getCharacterByRoleId(change.title->roleId) : nullptr;
  if (!other || !change.TellsWorn()) return;
  // The titles of other roles are kept in no list here, so the name is made from the message
  // alone.
  const std::string name = TitleVo::GetTitleName(*change.title);
  other->characterVo->title = change.wornId;
  other->characterVo->titleName = name;
  other->characterVo->titleNo = change.title->titleId;
  other->SetTitleName(name);
}

}  // namespace Message
