#pragma once

#include "framework/ModelProxy.h"

namespace G {

struct SettingModel {
  static constexpr int IPEOPLE_NUM_LOW = 5, IPEOPLE_NUM_MIDDLE = 15, IPEOPLE_NUM_HIGH = 30;

  int iQuality = 0;          // 0 low, 1 middle, 2 high
  bool blViewSight = false;  // the camera stands far
  bool blBGM = false, blSoundEffect = false;
  bool bHorizontal = false;           // a finger turns the camera in battle, too
  bool bCameraView = false;           // the classic angle
  int iPeopleNum = 0;                 // other players shown
  int iVolume = 0, iEffectSound = 0;  // percent
  bool bBulletScreen_Team = false;    // chat floats over the scene
  bool bNormalAttackTips = false;
  bool bBulletScreen_Friend = false, bInvitation_Team = false;  // requests and invitations are shown
  bool bDialog_Friend = false, bSystemNotice = false, bSchooleQuick = false, bEnterMeiPai = false;
  bool bAutoNuqi = false;  // auto-battle releases the rage skill
  std::array<bool, 7> List_BPrepare{};
};

// The settings of this device, shared by all its roles. Each change is stored and applied at once.
class SettingProxy : public ModelProxy {
 public:
  static Ref<SettingProxy> Instance();
  static const G::SettingModel& Stored() { return *Instance()->SettingModel; }

  SettingProxy();
  void Reset() override;
  // From the store, where the first run puts the defaults and the quality that suits the device.
  void InitSystemData();
  static void SetDefault();  // in the store only

  Ptr<G::SettingModel> SettingModel = New<G::SettingModel>();  // another one after each reset
  bool bFirstEnter = false;                                    // the player has just made a role

  static bool PlayerPrefsHasKey(std::string_view key);

  static int getEquipmentLevel();  // the quality that suits the device
  void SetQualityAuto() { SetQuality(getEquipmentLevel()); }
  void SetQuality(int tier);
  void SetRecommendQuality(int tier);  // leaves the scene as it is
  void SetPeopleNum(int count);
  void SetView(bool flag);
  void SetBGM(bool flag);
  void SetVolume(int percent);
  void SetSoundEffect(bool flag);
  void SetEffectSound(int percent);
  void SetHorizontal(bool flag) { Store(&Model::bHorizontal, flag); }
  void SetCameraView(bool flag);
  void SetbSchooleQuick(bool flag);
  void SetbBulletScreen_Team(bool flag) { Store(&Model::bBulletScreen_Team, flag); }
  void SetbNormalAttackTips(bool flag) { Store(&Model::bNormalAttackTips, flag); }
  void SetbBulletScreen_Friend(bool flag) { Store(&Model::bBulletScreen_Friend, flag); }
  void SetbInvitation_Team(bool flag) { Store(&Model::bInvitation_Team, flag); }
  void SetbDialog_Friend(bool flag) { Store(&Model::bDialog_Friend, flag); }
  void SetbSystemNotice(bool flag) { Store(&Model::bSystemNotice, flag); }
  void SetbEnterMeiPai(bool flag) { Store(&Model::bEnterMeiPai, flag); }
  void SetbAutoNuqi(bool flag) { Store(&Model::bAutoNuqi, flag); }
  void SetPrepareSetting(int index, bool flag);

  static void ChangeName(std::string_view name);  // of the role
  static void GetCoupon(std::string_view code);   // for a gift code
  void UpdataView(int result);                    // of a gift code
  static bool CheckDecompose();                   // an even chance

 private:
  using Model = G::SettingModel;
  void Store(bool Model::*field, bool value);
  void Store(int Model::*field, int value);
};

}  // namespace G
