#include "tests/OpenFeature.h"

#include "hud/unlock/SystemOpenProxy.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GameTest.h"

void OpenFeature(int feature) { OpenFeatures({feature}); }

void OpenFeatures(const std::vector<int>& features) {
  std::vector<int> open;
  for (int id = G::OpenSystemType::OPEN_SYSTEM_DRAGON_TOWER; id <= G::OpenSystemType::OPEN_SYSTEM_ROTATE_ACTIVITY_OPEN;
       ++id) {
    if (G::SystemOpenProxy::isSystemOpen(id)) open.push_back(id);
  }
  open.insert(open.end(), features.begin(), features.end());
  GameTest::Receive(G::ProtocolOut::CMD_OPENEDSYATEM_INFO, static_cast<int>(open.size()), open);
}
