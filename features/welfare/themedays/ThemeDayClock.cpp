/*
 * Writes the time left until the next midnight in Beijing to a label once a second, under a single
 * timer name that Start and Stop share.
 */
#include "features/welfare/themedays/ThemeDayClock.h"

#include "config/helpers/GameApp.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "util/EachSecond.h"
#include "util/TimerMgr.h"

namespace G {

void ThemeDayClock::Start(const Ref<Text>& label) {
  EachSecond(UPDATE_EVERY_SECOND_TIMER, [label] {
    // The label may be gone before Stop is called, so it is checked at each tick.
    if (!label) return false;
    const auto left = GameApp::getDateTimeBeijingTomorrowForZeroOClock() - GameApp::getDateTimeBeijing();
    // The difference is in milliseconds: 5,400,000 becomes 5400 seconds.
    label->SetText(CUtils::GetTimeDesBySecond(static_cast<double>(left) / 1000));
    return true;
  });
}

void ThemeDayClock::Stop() { TimerMgr::Instance()->RemoveTimer(UPDATE_EVERY_SECOND_TIMER); }

}  // namespace G
