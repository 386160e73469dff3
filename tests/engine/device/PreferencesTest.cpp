/*
 * Checks what the two stores leave on disk by writing through one engine and reading through a
 * later one on the same folder. Fill and Check are templates over the store, so both stores must
 * pass the same expectations. The tests then look at the files themselves: their rights, damage to
 * them, and where the key lies.
 */
#include "engine/core/Base64.h"
#include "engine/core/Files.h"
#include "engine/device/Host.h"
#include "engine/device/Preferences.h"
#include "tests/EngineTest.h"

namespace preferences_test {
namespace {

using engine::Preferences;
using engine::SecureStore;

// Two engines one after the other on the same folder, as two runs of the client.
class PreferencesTest : public testing::Test {
 protected:
  ~PreferencesTest() override { std::filesystem::remove_all(folder_); }
  engine::EngineOptions Options() const { return {.packed = folder_, .persistent = folder_}; }

  // The process id keeps test runs side by side out of each other's folder.
  const std::string folder_ = testing::TempDir() + "preferences-" + std::to_string(getpid());
};

template <class Store>
void Fill() {
  // An empty key is a key like any other and must come back.
  Store::SetInt("", -5);
  Store::SetFloat("volume", 1);
  Store::SetText("token", "geheim");
  Store::SetInt("gone", 1);
  Store::Delete("gone");
}

template <class Store>
void Check() {
  EXPECT_EQ(Store::Int(""), -5);
  EXPECT_EQ(Store::Float("volume"), 1);
  EXPECT_EQ(Store::Text("token"), "geheim");
  EXPECT_EQ(Store::Int("token", 7), 7) << "of another kind";
  EXPECT_EQ(Store::Text("missing", "x"), "x");
  EXPECT_FALSE(Store::Has("gone"));
}

TEST_F(PreferencesTest, OutlastTheProcess) {
  {
    engine::Engine first(Options());
    Fill<Preferences>();
    Fill<SecureStore>();
  }
  const auto rights = [this](const char* file) { return std::filesystem::status(folder_ + file).permissions(); };
  // Only the owner may read or write the files, and only the owner may enter the folder (0700).
  for (const char* file : {"/preferences.json", "/secrets", "/device.key"})
    EXPECT_EQ(rights(file), std::filesystem::perms(0600)) << file;
  EXPECT_EQ(rights(""), std::filesystem::perms(0700));
  engine::Engine second(Options());
  Check<Preferences>();
  Check<SecureStore>();
}

TEST_F(PreferencesTest, SecretsAreSealedAndDamageIsSetAside) {
  {
    engine::Engine first(Options());
    Fill<SecureStore>();
  }
  std::string sealed = engine::Files::Read(folder_ + "/secrets").value();
  EXPECT_EQ(sealed.find("geheim"), std::string::npos);
  // One flipped bit in the last byte is enough for the secrets to be refused.
  sealed.back() ^= 1;
  engine::Files::Write(folder_ + "/secrets", sealed);
  engine::Files::Write(folder_ + "/preferences.json", "{\"a\":");
  engine::Engine second(Options());
  EXPECT_FALSE(SecureStore::Has("token"));
  EXPECT_FALSE(Preferences::Has("a"));
  EXPECT_EQ(engine::Output::Caught().size(), 2u);
  EXPECT_EQ(engine::Files::Read(folder_ + "/secrets.damaged"), sealed);
}

TEST_F(PreferencesTest, TheHostsKeyLiesNowhereBesideTheSecrets) {
  const auto key = [](std::span<const engine::Any>) {
    return engine::Any(engine::Base64::Encode(std::string(32, 'k')));
  };
  {
    engine::Engine first(Options());  // of a host that has none yet
    Fill<SecureStore>();
  }
  {
    engine::Engine second(Options());
    // The function is set after the engine has started, so the store must not need the key before
    // its first use.
    engine::Host::On("deviceKey", key);
    Check<SecureStore>();
  }
  {
    engine::Engine third(Options());
    engine::Host::On("deviceKey", key);
    Check<SecureStore>();
    // By the third run the key file is gone, so the folder alone no longer opens the secrets, as
    // the copied engine without a host's key shows below.
    EXPECT_FALSE(std::filesystem::exists(folder_ + "/device.key"));
  }
  engine::Engine copied(Options());  // the folder on another device
  EXPECT_FALSE(SecureStore::Has("token"));
  EXPECT_EQ(engine::Output::Caught().size(), 1u);
}

}  // namespace
}  // namespace preferences_test
