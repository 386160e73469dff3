/*
 * Checks which settings a SettingProxy starts with and which of them outlive it. One test varies
 * the device's memory and resets; the other writes through the setters, builds a second proxy and
 * compares its SettingModel with what was set.
 */
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "gm/SettingProxy.h"
#include "tests/EngineTest.h"

namespace setting_proxy_test {
namespace {

using engine::Preferences;
using G::SettingProxy;

struct SettingProxyTest : EngineTest {};

TEST_F(SettingProxyTest, BeginsWithWhatSuitsTheDevice) {
  engine::Device::Current().memory = 6000;
  SettingProxy settings;
  EXPECT_EQ(settings.SettingModel->iQuality, 1);
  EXPECT_EQ(settings.SettingModel->iPeopleNum, 15);
  EXPECT_EQ(settings.SettingModel->iVolume, 50);
  EXPECT_TRUE(settings.SettingModel->bAutoNuqi);

  engine::Device::Current().memory = 8192;
  Preferences::DeleteAll();
  // With the preferences deleted first, nothing stored earlier can stand in for the defaults that
  // 8192 calls for.
  settings.Reset();
  EXPECT_EQ(settings.SettingModel->iQuality, 2);
  EXPECT_EQ(settings.SettingModel->iPeopleNum, 30);
  settings.SetRecommendQuality(0);
  EXPECT_EQ(settings.SettingModel->iPeopleNum, 5);
}

TEST_F(SettingProxyTest, KeepsWhatThePlayerSet) {
  SettingProxy settings;
  settings.SetVolume(80);
  settings.SetBGM(false);
  settings.SetView(true);
  settings.SetbAutoNuqi(false);
  settings.SetPrepareSetting(3, true);
  // The index is checked: 3 is taken, 7 has to throw.
  EXPECT_ANY_THROW(settings.SetPrepareSetting(7, true));
  settings.SetQuality(0);
  // Set after the quality, so that 22 is the last word on the head count.
  settings.SetPeopleNum(22);
  EXPECT_EQ(Preferences::Int("Setting_iPeopleNum"), 22);

  SettingProxy later;
  EXPECT_EQ(later.SettingModel->iVolume, 80);
  EXPECT_FALSE(later.SettingModel->blBGM);
  EXPECT_TRUE(later.SettingModel->blViewSight);
  EXPECT_TRUE(later.SettingModel->List_BPrepare[3]);
  EXPECT_EQ(later.SettingModel->iQuality, 0);
  EXPECT_EQ(later.SettingModel->iPeopleNum, 22);

  // Works on what is stored, so a proxy already loaded keeps its 80 until Reset.
  SettingProxy::SetDefault();
  EXPECT_EQ(later.SettingModel->iVolume, 80) << "until the next load";
  later.Reset();
  EXPECT_EQ(later.SettingModel->iVolume, 50);
  EXPECT_FALSE(later.SettingModel->bAutoNuqi) << "not replaced by a default";
}

}  // namespace
}  // namespace setting_proxy_test
