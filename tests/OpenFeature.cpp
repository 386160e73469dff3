/*
 * Builds a list of feature ids and plays it to the client as one server message, the count first
 * and then the ids. `Features` gathers the ids in the enum's range that pass a test, and `Open`
 * sends them.
 */
#include "tests/OpenFeature.h"

#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GameTest.h"

// What there is, but for those that "is" leaves out.
static std::vector<int> Features(const std::function<bool(int)>& is) {
  std::vector<int> features;
  for (int id = G::OpenSystemType::OPEN_SYSTEM_DRAGON_TOWER; id <= G::OpenSystemType::OPEN_SYSTEM_ROTATE_ACTIVITY_OPEN;
       ++id) {
    if (is(id)) features.push_back(id);
  }
  return features;
}

static void Open(const std::vector<int>& features) {
  GameTest::Receive(G::ProtocolOut::CMD_OPENEDSYATEM_INFO, static_cast<int>(features.size()), features);
}

void OpenFeature(int feature) { OpenFeatures({feature}); }

void OpenFeatures(const std::vector<int>& features) {
  std::vector<int> open = Features(G::SystemOpenProxy::isSystemOpen);
  // The new ids go behind those already open, so with 3 open and {7} given, 4 are sent.
  open.insert(open.end(), features.begin(), features.end());
  Open(open);
}

void OpenAllFeatures() {
  Open(Features([](int) { return true; }));
}
