/*
 * Stores picture bytes as a file named after the current time, then logs the place and shows a
 * tip.
 */
#include "ui/helpers/SavePhoto.h"

#include "config/KLocalization.h"
#include "config/helpers/GameApp.h"
#include "engine/core/Files.h"
#include "engine/device/App.h"
#include "engine/scene/Clock.h"
#include "ui/dialogs/PopTips.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Names.h"

namespace G {

void SavePhoto(const std::string& png) {
  const DateTime now = GameApp::convertToDateTime(Clock::UtcNow());
  // Month to second carry no leading zeros, so sorting these names as text does not give their
  // order in time.
  const std::string name = Format("{0}_{1}.png", now.Text("yyyy_M_d_H_m_s"), now.OfDay() % 1000);
  const std::string path = Files::Inside(App::Persistent(), name);
  Files::Write(path, png);
  const std::string saved = KLocalization::GetLocalString(21800).Text();
  DebugUtil::log(saved + path, DebugUtil::INFO);
  PopTips::ShowPopTips(saved + name);
}

}  // namespace G
