/*
 * Holds the settings twice, in SettingModel for reading and in engine::Preferences for the next
 * run, and passes some of them on to sound, camera and the number of players shown. A table ties
 * fields to stored keys and defaults: InitSystemData loads through it, and Store writes through it
 * to both places. Setters store first and apply afterwards, since several of the calls that apply
 * a setting are given no value. Renaming and gift codes bypass all this and go out as requests.
 */
#include "gm/SettingProxy.h"

#include "config/define/CameraInfoType.h"
#include "config/define/RoleType.h"
#include "engine/core/Random.h"
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "framework/Facade.h"
#include "gm/OwnNotes.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/helpers/SoundUtil.h"
#include "world/camera/CameraController.h"
#include "world/characters/CharacterMgr.h"
#include "world/scene/SceneController.h"

namespace G {
namespace {

// One table serves numbers and switches because the field is either kind of member pointer.
// Switches are stored as 1 or 0, and their default is written the same way.
struct SettingKey {
  std::variant<int SettingModel::*, bool SettingModel::*> field;
  std::string_view key;
  int first = 0;
  bool keep = false;  // the default never replaces a stored value
};

constexpr char kSettingQuality[] = "Setting_iQuality", kSettingPrepare[] = "Setting_AutoPrepare";

// A field handed to Store must have an entry here, or SettingStore raises. The defaults in this
// table override the initial values in SettingModel, as loading fills every listed field.
// List_BPrepare is absent because its elements have numbered keys of their own.
constexpr SettingKey kSettingKeys[] = {
    {&SettingModel::iQuality, kSettingQuality, 0, true},
    {&SettingModel::blBGM, "Setting_blBGM", 1},
    {&SettingModel::blViewSight, "Setting_blViewSight", 0},
    {&SettingModel::iPeopleNum, "Setting_iPeopleNum", 15},
    {&SettingModel::iVolume, "Setting_iVolume", 50},
    {&SettingModel::iEffectSound, "Setting_iEffectSound", 75},
    {&SettingModel::blSoundEffect, "Setting_blSoundEffect", 1},
    {&SettingModel::bHorizontal, "Setting_bHorizontal", 1},
    {&SettingModel::bCameraView, "Setting_bCameraView", 0},
    {&SettingModel::bBulletScreen_Team, "Setting_bBulletScreen_Team", 1, true},
    {&SettingModel::bNormalAttackTips, "Setting_bNormalAttackTips", 1},
    {&SettingModel::bBulletScreen_Friend, "Setting_bBulletScreen_Friend", 1},
    {&SettingModel::bInvitation_Team, "Setting_bInvitation_Team", 1},
    {&SettingModel::bAutoNuqi, "Setting_AutoNuqi", 1, true},
    {&SettingModel::bDialog_Friend, "Setting_bDialog_Friend", 1},
    {&SettingModel::bSystemNotice, "Setting_bSystemNotice", 1},
    {&SettingModel::bSchooleQuick, "Setting_bSchooleQuick", 1},
    {&SettingModel::bEnterMeiPai, "Setting_bEnterMeiPai", 1},
};

template <class T>
void SettingStore(SettingModel& model, T SettingModel::*field, T value) {
  model.*field = value;
  // Wrapping the pointer in the variant lets one search cover both kinds: variants are equal only
  // if they hold the same alternative and the same pointer.
  const auto key = std::ranges::find(kSettingKeys, decltype(SettingKey::field)(field), &SettingKey::field);
  if (key == std::end(kSettingKeys)) throw Fault("a setting has no key");
  engine::Preferences::SetInt(key->key, value);
}

// Tier 0 gives 5 and tier 1 gives 15; any other number gives 30.
int SettingPeople(int tier) {
  return tier == 0   ? SettingModel::IPEOPLE_NUM_LOW
         : tier == 1 ? SettingModel::IPEOPLE_NUM_MIDDLE
                     : SettingModel::IPEOPLE_NUM_HIGH;
}

}  // namespace

Ref<SettingProxy> SettingProxy::Instance() { return Facade::Proxy<SettingProxy>(); }

SettingProxy::SettingProxy() : ModelProxy("SettingProxy") { InitSystemData(); }

// Settings survive a reset because the setters have already written them to the store, from which
// the new model is filled. A reference obtained from Stored() belongs to the old model and must
// not be kept across this call.
void SettingProxy::Reset() {
  bFirstEnter = false;
  SettingModel = New<Model>();
  InitSystemData();
}

void SettingProxy::InitSystemData() {
  // A missing quality key marks the first run. The order matters: SetDefault writes 15 players,
  // then SetQualityAuto replaces that with the number for its tier, such as 30 for tier 2. The
  // other way round, the 15 would win.
  if (!engine::Preferences::Has(kSettingQuality)) {
    SetDefault();
    SetQualityAuto();
  }
  for (const SettingKey& setting : kSettingKeys) {
    // The default also covers a single key that is missing on a later run; it is used but not
    // stored.
    const int value = engine::Preferences::Int(setting.key, setting.first);
    if (const auto* number = std::get_if<int Model::*>(&setting.field)) {
      *SettingModel.*(*number) = value;
    } else {
      *SettingModel.*std::get<bool Model::*>(setting.field) = value == 1;
    }
  }
  for (std::size_t i = 0; i < SettingModel->List_BPrepare.size(); ++i) {
    SettingModel->List_BPrepare[i] = engine::Preferences::Int(kSettingPrepare + std::to_string(i)) == 1;
  }
  // This comes after the loop because it needs the loaded number. Sound and camera are not applied
  // here.
  CharacterMgr::setRoleShowNum(RoleType::PLAYER, SettingModel->iPeopleNum);
}

void SettingProxy::SetDefault() {
  for (const SettingKey& setting : kSettingKeys) {
    // With quality 2 and 30 players stored, a call keeps the quality but puts the players back to
    // 15. The model notices nothing until InitSystemData runs.
    if (!setting.keep || !engine::Preferences::Has(setting.key))
      engine::Preferences::SetInt(setting.key, setting.first);
  }
}

bool SettingProxy::PlayerPrefsHasKey(std::string_view key) { return engine::Preferences::Has(key); }

// Never suggests the low tier: 7999 gives 1 and 8000 gives 2.
int SettingProxy::getEquipmentLevel() { return engine::Device::Current().memory < 8000 ? 1 : 2; }

// Replaces a number of players chosen separately: tier 1 sets it to 15, whatever it was.
void SettingProxy::SetQuality(int tier) {
  Store(&Model::iQuality, tier);
  SetPeopleNum(SettingPeople(tier));
}

// Stores the same pair as SetQuality but doesn't tell CharacterMgr. The number reaches it with the
// next InitSystemData, unless SetPeopleNum is called first.
void SettingProxy::SetRecommendQuality(int tier) {
  Store(&Model::iQuality, tier);
  Store(&Model::iPeopleNum, SettingPeople(tier));
}

void SettingProxy::SetPeopleNum(int count) {
  Store(&Model::iPeopleNum, count);
  CharacterMgr::setRoleShowNum(RoleType::PLAYER, count);
}

void SettingProxy::SetView(bool flag) {
  Store(&Model::blViewSight, flag);
  // Without a camera the choice is only stored.
  if (const auto camera = CameraController::instance) {
    camera->setCameraDistance(flag ? CameraInfoType::distanceFar() : CameraInfoType::distanceNear());
  }
}

void SettingProxy::SetBGM(bool flag) {
  Store(&Model::blBGM, flag);
  SoundUtil::setBGMState(flag);
}

void SettingProxy::SetVolume(int percent) {
  Store(&Model::iVolume, percent);
  SoundUtil::setBGMVolume();
}

void SettingProxy::SetSoundEffect(bool flag) {
  Store(&Model::blSoundEffect, flag);
  SoundUtil::setEffectVolume();
}

void SettingProxy::SetEffectSound(int percent) {
  Store(&Model::iEffectSound, percent);
  SoundUtil::setEffectVolume();
}

void SettingProxy::SetCameraView(bool flag) {
  Store(&Model::bCameraView, flag);
  if (const auto camera = CameraController::instance) camera->rotateCamera->init(SceneController::GetCurCameraView());
}

void SettingProxy::SetbSchooleQuick(bool flag) {
  Store(&Model::bSchooleQuick, flag);
  SendNotification(NotificationConstant::MAINUI_SHOW_SKILL_GENRE, flag);
}

void SettingProxy::SetPrepareSetting(int index, bool flag) {
  // An index outside 0 to 6 throws here, before anything reaches the store. Index 3 is stored
  // under "Setting_AutoPrepare3".
  SettingModel->List_BPrepare.at(index) = flag;
  engine::Preferences::SetInt(kSettingPrepare + std::to_string(index), flag);
}

void SettingProxy::ChangeName(std::string_view name) { Request(ProtocolIn::CMD_ROLE_ITEM_RENAME, std::string(name)); }
void SettingProxy::GetCoupon(std::string_view code) { Request(ProtocolIn::CMD_GIFTBAG_NUM, std::string(code)); }

void SettingProxy::UpdataView(int result) { SendNotification(NotificationConstant::UPDATA_GIFTBAG_NUM, result); }

bool SettingProxy::CheckDecompose() { return engine::Random::Int(0, 2) == 0; }

// These two overloads stand here because SettingStore and its table are local to this file and
// can't be reached from the header.
void SettingProxy::Store(bool Model::*field, bool value) { SettingStore(*SettingModel, field, value); }
void SettingProxy::Store(int Model::*field, int value) { SettingStore(*SettingModel, field, value); }

}  // namespace G
