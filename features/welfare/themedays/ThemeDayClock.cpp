#include "features/welfare/themedays/ThemeDayClock.h"

#include "config/helpers/GameApp.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "util/TimerMgr.h"

namespace G {

void ThemeDayClock::Start(const Ref<Text>& label) {
  const auto show = [label] {
    if (!label) return Stop();
    const auto left = GameApp::getDateTimeBeijingTomorrowForZeroOClock() - GameApp::getDateTimeBeijing();
    label->SetText(CUtils::GetTimeDesBySecond(static_cast<double>(left) / 1000));
  };
  show();
  TimerMgr::Instance()->CreateTimerByTime(UPDATE_EVERY_SECOND_TIMER, show, 1, 0);
}

void ThemeDayClock::Stop() { TimerMgr::Instance()->RemoveTimer(UPDATE_EVERY_SECOND_TIMER); }

}  // namespace G
